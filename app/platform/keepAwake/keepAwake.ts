import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { appState } from '@/platform/appState/appState';

let count = 0;
const ignore = () => undefined;
/**
 * Tags of earlier requests to keep the screen on. They couldn't be released, because their window had already closed. Android
 * doesn't keep the screen of a new window on until they are released.
 */
const left = new Set<string>();

const begin = async (tag: string) => {
  for (const old of left) await deactivateKeepAwake(old).catch(ignore);
  left.clear();
  await activateKeepAwakeAsync(tag);
};

/** Keeps the screen on until the returned function is called. A browser may refuse, and then the screen turns off as usual. */
export const keepAwake = () => {
  count += 1;
  const tag = `quillmoor ${count}`;
  let kept = begin(tag).catch(ignore);
  // A browser forgets the request when the page is hidden, so repeat it when the page is visible again.
  const stop = appState.listen((state) => {
    if (state === 'active') kept = kept.then(() => activateKeepAwakeAsync(tag)).catch(ignore);
  });
  return () => {
    stop();
    void kept.then(() => deactivateKeepAwake(tag)).catch(() => left.add(tag));
  };
};
