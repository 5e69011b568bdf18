import { useEffect, useLayoutEffect, useRef } from 'react';

/**
 * Turns the camera off when the view unmounts. The library would leave it on if it starts only after that, for example
 * because the user allowed it late. To know of each start, the first two effects here record the library's requests for
 * the camera: the library sends them in an effect that runs between these two.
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
