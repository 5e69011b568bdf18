import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { getMessageWodStatus } from '@/feature/community/messenger/actions/media';

/** Milliseconds between two looks at who has joined in. */
const PAUSE = 30_000;

/** Loads who does a shared workout whenever its screen comes to the front, and goes on with it while it is followed. */
export const useLiveFeed = (messageId: number, isFollowed = true) => {
  const dispatch = useDispatch();
  const load = useCallback(() => {
    dispatch(getMessageWodStatus({ messageId, statusType: 'started' }));
    dispatch(getMessageWodStatus({ messageId, statusType: 'finished' }));
  }, [dispatch, messageId]);
  useFocusEffect(load);
  useFocusEffect(
    useCallback(() => {
      if (!isFollowed) return undefined;
      const timer = setInterval(load, PAUSE);
      return () => clearInterval(timer);
    }, [isFollowed, load]),
  );
};
