import type { CodeAtHand, FetchCode, UntilFetched } from './types';

/* A phone has the app's whole code, and no other version takes its place while it runs. */

export const fetchCode: FetchCode = (_, load) => load();
export const needCode: FetchCode = fetchCode;
export const untilFetched: UntilFetched = (fetch) => fetch();
export const codeAtHand: CodeAtHand = () => undefined;
export const onNewVersion: (load: () => void) => void = () => undefined;
export const loadNewVersion = () => undefined;
