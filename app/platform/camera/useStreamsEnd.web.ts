import { useEffect, useLayoutEffect, useRef } from 'react';

/**
 * Turns the camera off with the view. The library forgets one that answers only after the view was closed, be it slow or
 * waiting for the user's permission, and that one would stay on. It asks for the camera in an effect, which runs between
 * these two.
 */
export const useStreamsEnd = (facing: unknown) => {
  const asked = useRef<Promise<MediaStream>[]>([]);
  const stopWatching = useRef<() => void>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the other camera is asked for anew.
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same.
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
