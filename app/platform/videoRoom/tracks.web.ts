import { useSyncExternalStore } from 'react';

/** The tracks that the views show, by id. */
const tracks = new Map<string, MediaStreamTrack>();
const listeners = new Set<() => void>();

export const OWN_CAMERA = 'own camera';

/** Sets the track that the views show for this id. Without a track, they show nothing. */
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
