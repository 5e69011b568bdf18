import { reportFatalError } from '@/platform/errorHandler/errorHandler';
import { isRestartHeld } from '@/platform/restart/holdRestart';
import type { CodeAtHand, FetchCode, UntilFetched } from './types';

declare global {
  /** Metro's way to the script of a screen. */
  var __loadBundleAsync: (address: string) => Promise<void>;
  /** Where the build has put all code that comes after the start. Each script takes itself out of it. */
  var quillmoorScreens: Set<string> | undefined;
}

/** In milliseconds. */
const RETRY_AFTER = 1000;

/** For which code this tab was loaded anew. Until that has come, loading it once more is of no use. */
const AWAITED = 'quillmoor.awaitedCode';

/** The server has a newer version of the app, and this one's code no more. */
class CodeGone extends Error {}

/** What a script threw that came is a fault of its own. Where it didn't come, nobody knows its modules. */
const isMissing = ({ request, message }: { request?: string; message?: string }) =>
  Boolean(request) || /^Requiring unknown module/.test(message ?? '');
/** Many servers send their start page in place of a file that they lack: the script comes, but not what was asked for. */
const isGone = async ({ request }: { request?: string }) => {
  if (!request) return true;
  const answer = await fetch(request, { cache: 'no-store' }).catch(() => undefined);
  if (!answer || answer.status >= 500) return false;
  return !answer.ok || !answer.headers.get('content-type')?.includes('javascript');
};

export const fetchCode: FetchCode = async (name, load) => {
  try {
    const code = await load();
    if (sessionStorage.getItem(AWAITED) === name) sessionStorage.removeItem(AWAITED);
    return code;
  } catch (error: any) {
    if (!__DEV__ && isMissing(error)) throw (await isGone(error)) ? new CodeGone(error.message) : error;
    reportFatalError(error);
    // Whoever develops the app goes on as soon as it's mended. Elsewhere it starts anew.
    if (__DEV__) throw error;
    return new Promise<never>(() => undefined);
  }
};

export const untilFetched: UntilFetched = (fetch, onWait) =>
  fetch().catch(async (error) => {
    if (error instanceof CodeGone) throw error;
    onWait?.();
    await new Promise((resolve) => setTimeout(resolve, RETRY_AFTER));
    return untilFetched(fetch, onWait);
  });

/**
 * Fetches all screens, each step as soon as it may, and evaluates none of them. From then on the page needs nothing more of
 * its version, whatever becomes of the server's files.
 */
export const fetchScreens = async (untilAllowed?: () => Promise<void>) => {
  const missing = globalThis.quillmoorScreens;
  // A development server builds each when it is asked for.
  if (!missing) return;
  for (const address of missing) {
    await untilAllowed?.();
    await untilFetched(() => fetchCode(address, () => globalThis.__loadBundleAsync(address))).catch(() => undefined);
  }
  if (missing.size) return;
  // Else code that throws would be looked for on the server, and taken for missing there.
  globalThis.__loadBundleAsync = async () => undefined;
  sessionStorage.removeItem(AWAITED);
};

export const codeAtHand: CodeAtHand = (load) => {
  if (globalThis.quillmoorScreens?.size !== 0) return;
  const loaded: ReturnType<typeof load> & { _result?: Awaited<ReturnType<typeof load>> } = load();
  // Whoever waits for it hears of it.
  loaded.catch(() => undefined);
  return loaded._result;
};

export let loadNewVersion: () => void = () => undefined;
/** Says how the newer version is loaded. */
export const onNewVersion = (load: () => void) => {
  loadNewVersion = load;
};

/** From then on the page is on its way out, and nothing more is told on it. */
let leaving: Promise<never> | undefined;
/** For what is wanted right now: where its code is gone, the page is loaded anew. */
export const needCode: FetchCode = (name, load) =>
  fetchCode(name, load).catch((error) => {
    if (!(error instanceof CodeGone)) throw error;
    if (!leaving) {
      if (isRestartHeld() || sessionStorage.getItem(AWAITED)) throw error;
      sessionStorage.setItem(AWAITED, name);
      leaving = new Promise(() => undefined);
      loadNewVersion();
    }
    return leaving;
  });
