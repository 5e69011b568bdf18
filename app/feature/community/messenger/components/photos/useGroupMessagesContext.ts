import { useLayoutEffect } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { groupMessages, mergeGroups } from '@/feature/community/messenger/components/photos/groupMessages';
import { groupMessagesContext } from '@/feature/community/messenger/components/thread/contexts';
import type { MessageId } from '@/feature/community/messenger/types';
import { useSetContextValue } from '@/ui/kit/contextValue/useContextValue';

/**
 * Groups the photos of a thread into rows, and stores the rows in a context. Runs before the screen is painted, because the
 * rows would jump otherwise.
 */
export const useGroupMessagesContext = (newestFirst: readonly MessageId[]) => {
  const { getState } = useStore<RootState>();
  const setGroups = useSetContextValue(groupMessagesContext);
  useLayoutEffect(() => {
    setGroups((before) => mergeGroups(before, groupMessages(getState(), newestFirst)));
  }, [getState, newestFirst, setGroups]);
};
