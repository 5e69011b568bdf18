import { useEffect, useLayoutEffect, useRef } from 'react';

/**
 * Turns the camera off when the view unmounts. If the camera starts only after that, because it is slow or the user hasn't
 * allowed it yet, the library would leave it on. The library requests the camera in an effect that runs between the first two
 * effects here, so these two record the request.
 */
export const useStreamsEnd = (facing: unknown) => {
  const asked = useRef<Promise<MediaStream>[]>([]);
  const stopWatching = useRef<() => void>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change to the other camera requests a new stream.
  useLayoutEffect(() => {
    const { mediaDevices } = navigator;
    if (!mediaDevices) return;
    const open = mediaDevices.getUserMedia;
    mediaDevices.getUserMedia = (wanted) => {
      const stream = open.call(mediaDevices, wanted);
      asked.current.push(stream);
      return stream;
    };
    stopWatching.current = () => {
      mediaDevices.getUserMedia = open;
    };
  }, [facing]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change to the other camera requests a new stream.
  useEffect(() => stopWatching.current?.(), [facing]);
  useEffect(
    () => () => {
      const stop = (stream: MediaStream) => {
        for (const track of stream.getTracks()) track.stop();
      };
      for (const stream of asked.current) stream.then(stop, () => undefined);
    },
    [],
  );
};
