import { reportFatalError } from '@/platform/errorHandler/errorHandler';
import { isRestartHeld } from '@/platform/restart/holdRestart';
import type { CodeAtHand, FetchCode, UntilFetched } from './types';

declare global {
  /** Metro's function that loads the script of a screen. */
  var __loadBundleAsync: (address: string) => Promise<void>;
  /** The addresses of all scripts that load after the start, set by the build. Each script removes its own address. */
  var quillmoorScreens: Set<string> | undefined;
}

/** In milliseconds. */
const RETRY_AFTER = 1000;

/**
 * The storage key for the name of the missing code for which this tab was reloaded. Until that code has loaded, the tab
 * isn't reloaded again, because that couldn't help.
 */
const AWAITED = 'quillmoor.awaitedCode';

/** The server has a newer version of the app, and no longer has this version's code. */
class CodeGone extends Error {}

/** True if the script didn't load or doesn't define the module. Other errors were thrown by the script itself. */
const isMissing = ({ request, message }: { request?: string; message?: string }) =>
  Boolean(request) || /^Requiring unknown module/.test(message ?? '');
/**
 * True if the server no longer has the script. Many servers send their start page instead of an error, so this also checks the
 * content type.
 */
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
    // In development, the app continues as soon as the developer has fixed the code. In all other builds the fatal error restarts
    // the app, so the promise never settles.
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
 * Fetches the code of all screens without running it. Waits for `untilAllowed` before each script. Afterwards the page works even
 * if a new release replaces the files on the server.
 */
export const fetchScreens = async (untilAllowed?: () => Promise<void>) => {
  const missing = globalThis.quillmoorScreens;
  // A development server has no list of scripts, because it builds each screen only when it is requested.
  if (!missing) return;
  for (const address of missing) {
    await untilAllowed?.();
    await untilFetched(() => fetchCode(address, () => globalThis.__loadBundleAsync(address))).catch(() => undefined);
  }
  if (missing.size) return;
  // All scripts have loaded, so replace the function that requests them. Otherwise it could request a script again and fail,
  // and that error would hide the real error in a screen's code.
  globalThis.__loadBundleAsync = async () => undefined;
  sessionStorage.removeItem(AWAITED);
};

export const codeAtHand: CodeAtHand = (load) => {
  if (globalThis.quillmoorScreens?.size !== 0) return;
  const loaded: ReturnType<typeof load> & { _result?: Awaited<ReturnType<typeof load>> } = load();
  // Prevents an unhandled rejection. Code that awaits the promise still gets the error.
  loaded.catch(() => undefined);
  return loaded._result;
};

export let loadNewVersion: () => void = () => undefined;
/** Sets the function that reloads the page with the newer version of the app. */
export const onNewVersion = (load: () => void) => {
  loadNewVersion = load;
};

/** Set when the page begins to reload. This promise never settles, so that no error appears during the reload. */
let leaving: Promise<never> | undefined;
/** Fetches code that the user needs right now. If the server no longer has it, reloads the page to get the newer version. */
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
