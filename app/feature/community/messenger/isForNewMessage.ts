import { selectors } from '@/common/navigation/navigationService';
import type { RootState } from '@/core/store/state';
import { getSelectedThreadId } from '@/feature/community/messenger/selectors/compose';
import { threadKey } from '@/feature/community/messenger/threadKey';

/**
 * True if the user is writing a new message to recipients who already have this thread. Then content for the thread, such as a
 * photo, belongs to the new message. False if the thread's own screen is also open: then the content belongs to the thread.
 */
export const isForNewMessage = (threadId: number, state: RootState) =>
  threadId === getSelectedThreadId(state) &&
  !selectors.getSnapshot()?.routes.some(({ key }) => key === threadKey(threadId));
