import { useContext, useEffect } from 'react';
import { VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import { appState } from '@/platform/appState/appState';
import { system } from '@/platform/system/system';

/** Android gives the camera back a moment after the app is in front again. */
const PAUSE = 1000;

/** Android apps have no camera in the background: the others see that, and the picture comes back with the user. */
export const useVideoInBackground = () => {
  const { getValue } = useContext(VideoRoomContext);
  useEffect(() => {
    if (!system.isAndroid) return;
    let wasOn = getValue().enableLocalVideo;
    let isAway = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = appState.listen((state) => {
      if (state === 'active') {
        if (!isAway || timer) return;
        timer = setTimeout(() => {
          timer = undefined;
          isAway = false;
          if (wasOn) getValue().onSetLocalVideo(true);
        }, PAUSE);
        return;
      }
      // Who leaves again before the picture is back had it on all the same.
      clearTimeout(timer);
      timer = undefined;
      if (isAway) return;
      isAway = true;
      wasOn = getValue().enableLocalVideo;
      getValue().onSetLocalVideo(false);
    });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [getValue]);
};
