/*
 * Assembles the app document except for its screens, which the index adds as `components`.
 */
import { libraryComponentManifests } from '../libraries/manifests';
import type { AppRoot } from '../runtime/types';
import { branding } from './branding';
import { datasources } from './data-model';
import { SCREENS } from './screen-ids';
import { settings } from './settings';

/**
 * The two entry screens are given by id, not by key. The map key is nested by library and
 * component to reach the manifest's global `apiKey`.
 */
export const root: AppRoot = {
  id: settings.appId,
  name: 'Roving Plates',
  branding,
  datasources,
  magicLayout: false,
  webSettings: { previewType: 'mobile', showAddToHomeScreen: true },
  Organization: { id: settings.ownerAccountId },
  OrganizationId: settings.ownerAccountId,
  associatedApps: [],
  authComponentId: SCREENS.welcome.id,
  launchComponentId: SCREENS.loadingScreen.id,
  primaryPlatform: 'mobile',
  libraryComponentManifests,
  libraryGlobals: { '@pelbrinapp/map-component': { Map: { apiKey: settings.mapKey } } },
};
