import { reportFatalError } from '@/platform/errorHandler/errorHandler';
import type { FetchCode, UntilFetched } from './types';

/** In milliseconds. */
const RETRY_AFTER = 1000;

/** For which code this tab was loaded anew. Until that has come, loading it once more is of no use. */
const AWAITED = 'quillmoor.awaitedCode';

/** The server has a newer version of the app, and this one's code no more. */
class CodeGone extends Error {}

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
    // Here it may as well be code that can't be built, or that throws at once.
    if (__DEV__) reportFatalError(error);
    else if (await isGone(error)) throw new CodeGone(error.message);
    throw error;
  }
};

export const untilFetched: UntilFetched = (fetch, onWait) =>
  fetch().catch(async (error) => {
    if (error instanceof CodeGone) throw error;
    onWait?.();
    await new Promise((resolve) => setTimeout(resolve, RETRY_AFTER));
    return untilFetched(fetch, onWait);
  });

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
      if (sessionStorage.getItem(AWAITED)) throw error;
      sessionStorage.setItem(AWAITED, name);
      leaving = new Promise(() => undefined);
      loadNewVersion();
    }
    return leaving;
  });
