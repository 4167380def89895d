import type { ScreenDefinition } from '../runtime/types';
import { loadingScreen } from './start/loading-screen';
import { welcome } from './start/welcome';

/** All screens of the app. */
export const screens: ScreenDefinition[] = [loadingScreen, welcome];
