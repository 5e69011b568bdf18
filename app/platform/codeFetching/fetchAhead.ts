import type { FetchAhead } from './types';

/** Does nothing: the phone app contains all its code. */
export const fetchAhead: FetchAhead = () => undefined;
