import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let count = 0;
const ignore = () => undefined;

/** Keeps the screen on until the function that it gives is called. A browser may refuse, and then the screen goes dark. */
export const keepAwake = () => {
  count += 1;
  const tag = `quillmoor ${count}`;
  const kept = activateKeepAwakeAsync(tag).catch(ignore);
  return () => void kept.then(() => deactivateKeepAwake(tag)).catch(ignore);
};
