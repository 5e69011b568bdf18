import { selectors } from '@/common/navigation/navigationService';
import type { RootState } from '@/core/store/state';
import { getSelectedThreadId } from '@/feature/community/messenger/selectors/compose';
import { threadKey } from '@/feature/community/messenger/threadKey';

/**
 * True if content for this thread belongs to the new message that the user is writing, because the recipients already have this
 * thread. False if the thread's own screen is also open: then the content belongs to the thread.
 */
export const isForNewMessage = (threadId: number, state: RootState) =>
  threadId === getSelectedThreadId(state) &&
  !selectors.getSnapshot()?.routes.some(({ key }) => key === threadKey(threadId));
