import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { hideChatHead, releaseChatHead } from '@/feature/community/chatHead/actions';
import { orientation } from '@/platform/orientation/orientation';
import { setToDefaultOrientation } from '@/ui/screen/orientation';

type VideoUsage = { eventFrom?: string; videoType?: string; videoID?: string | number | null };

/** Counts each start of a video. As long as it plays, there is no chat head over it. */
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

/** Lets the phone turn while a video fills its screen. */
export const useTurningScreen = (isFullScreen = true) => {
  useEffect(() => {
    if (!isFullScreen) return;
    orientation.unlock();
    return setToDefaultOrientation;
  }, [isFullScreen]);
};
