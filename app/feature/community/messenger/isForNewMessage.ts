import { selectors } from '@/common/navigation/navigationService';
import type { RootState } from '@/core/store/state';
import { getSelectedThreadId } from '@/feature/community/messenger/selectors/compose';
import { threadKey } from '@/feature/community/messenger/threadKey';

/**
 * Whoever is chosen for a new message may have a thread already. Does what is sent there go with that message? Not where the thread
 * itself is open, over what is being composed.
 */
export const isForNewMessage = (threadId: number, state: RootState) =>
  threadId === getSelectedThreadId(state) &&
  !selectors.getSnapshot()?.routes.some(({ key }) => key === threadKey(threadId));
