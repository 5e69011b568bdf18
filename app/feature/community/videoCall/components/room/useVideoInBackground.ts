import { useContext, useEffect } from 'react';
import { VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import { appState } from '@/platform/appState/appState';
import { system } from '@/platform/system/system';

/** How long Android needs to make the camera available again after the user has returned to the app, in milliseconds. */
const PAUSE = 1000;

/**
 * Turns the camera off while an Android app is in the background, where it can't use the camera. So the others see that it is
 * off. It turns on again when the user returns.
 */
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
      // If the user leaves again before the camera is back on, `wasOn` must keep its value. Otherwise the camera would stay off
      // after the next return.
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
