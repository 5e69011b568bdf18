import { useSyncExternalStore } from 'react';

/** What the views draw, by the track's sid. */
const tracks = new Map<string, MediaStreamTrack>();
const listeners = new Set<() => void>();

export const OWN_CAMERA = 'own camera';

/** Has the views draw this track under the id, or nothing. */
export const showTrack = (id: string, track?: MediaStreamTrack) => {
  if (track) tracks.set(id, track);
  else tracks.delete(id);
  for (const listener of listeners) listener();
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

export const useTrack = (id: string) => useSyncExternalStore(subscribe, () => tracks.get(id));
