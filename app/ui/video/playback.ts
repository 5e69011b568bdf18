import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { hideChatHead, releaseChatHead } from '@/feature/community/chatHead/actions';
import { orientation } from '@/platform/orientation/orientation';
import { setToDefaultOrientation } from '@/ui/screen/orientation';

type VideoUsage = { eventFrom?: string; videoType?: string; videoID?: string | number | null };

/** Reports each start of a video to the usage statistics. Hides the floating chat button while the video is playing. */
export const usePlayback = (isPlaying: boolean, usage: VideoUsage) => {
  const dispatch = useDispatch();
  const begin = useEffectEvent(() => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.VIDEO_PLAY, usage));
    dispatch(hideChatHead());
    return () => void dispatch(releaseChatHead());
  });
  useEffect(() => {
    if (isPlaying) return begin();
  }, [isPlaying]);
};

/**
 * Pauses a video when another screen opens in front of it, for example a message. Otherwise the user would go on hearing it.
 */
export const usePauseWhenCovered = (pause: () => void) => {
  const isInFront = useIsInFront();
  const pauseNow = useEffectEvent(pause);
  useEffect(() => {
    if (!isInFront) pauseNow();
  }, [isInFront]);
};

/** Lets the screen rotate while a video is in full screen. */
export const useTurningScreen = (isFullScreen = true) => {
  useEffect(() => {
    if (!isFullScreen) return;
    orientation.unlock();
    return setToDefaultOrientation;
  }, [isFullScreen]);
};
