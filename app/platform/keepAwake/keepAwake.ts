import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { appState } from '@/platform/appState/appState';

let count = 0;
const ignore = () => undefined;
/** What Android still holds, since its window ended first. It keeps no other window's screen on until that is let go. */
const left = new Set<string>();

const begin = async (tag: string) => {
  for (const old of left) await deactivateKeepAwake(old).catch(ignore);
  left.clear();
  await activateKeepAwakeAsync(tag);
};

/** Keeps the screen on until the function that it gives is called. A browser may refuse, and then the screen goes dark. */
export const keepAwake = () => {
  count += 1;
  const tag = `quillmoor ${count}`;
  let kept = begin(tag).catch(ignore);
  // A browser lets go as soon as its page is out of sight.
  const stop = appState.listen((state) => {
    if (state === 'active') kept = kept.then(() => activateKeepAwakeAsync(tag)).catch(ignore);
  });
  return () => {
    stop();
    void kept.then(() => deactivateKeepAwake(tag)).catch(() => left.add(tag));
  };
};
