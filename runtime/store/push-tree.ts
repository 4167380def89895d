import type { PushTreeState } from '../types';

const initialState: PushTreeState = {};

/** Measured trees of responsive screens; flex screens keep none. */
export const pushTreeMap = (state: PushTreeState = initialState): PushTreeState => state;
