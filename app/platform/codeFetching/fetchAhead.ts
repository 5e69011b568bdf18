import type { FetchAhead } from './types';

/** A phone has the app's whole code. */
export const fetchAhead: FetchAhead = () => undefined;
