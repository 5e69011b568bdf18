import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { getMessageWodStatus } from '@/feature/community/messenger/actions/media';

/** The time between two reloads, in milliseconds. */
const PAUSE = 30_000;

/**
 * Loads the users of a shared workout each time the screen comes to the front. Reloads them regularly while `isFollowed` is
 * true.
 */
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
