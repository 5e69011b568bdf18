import type { CodeAtHand, FetchCode, UntilFetched } from './types';

/* The phone app contains all its code, and no newer version replaces it while it runs. */

export const fetchCode: FetchCode = (_, load) => load();
export const needCode: FetchCode = fetchCode;
export const untilFetched: UntilFetched = (fetch) => fetch();
export const codeAtHand: CodeAtHand = () => undefined;
export const onNewVersion: (load: () => void) => void = () => undefined;
export const loadNewVersion = () => undefined;
