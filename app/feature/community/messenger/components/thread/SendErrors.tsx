/*
 * Chooses which error, if any, appears below a message. Both failure flags come from the store,
 * and a failed send leads to buttons that dispatch a deletion or another attempt.
 */
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { deleteMessage } from '@/feature/community/messenger/actions/messageStore';
import { retrySendTextMessage } from '@/feature/community/messenger/actions/sending';
import { RetryEditError } from '@/feature/community/messenger/components/thread/RetryEditError';
import { isEditFailed, isSendFailed } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { RetrySendError } from '@/ui/conversation/RetrySendError';

/** Shown below a text or a card if it couldn't be sent, or if its edit has failed. */
export const SendErrors = ({ id }: { id: MessageId }) => {
  const dispatch = useDispatch();
  const hasFailed = useAppSelector(isSendFailed(id));
  const hasEditFailed = useAppSelector(isEditFailed(id));
  // A failed send takes precedence: if both flags are set, only its buttons appear, and the failed
  // edit stays out of sight.
  if (hasFailed) {
    return (
      <RetrySendError onDelete={() => dispatch(deleteMessage(id))} onRetry={() => dispatch(retrySendTextMessage(id))} />
    );
  }
  return hasEditFailed && <RetryEditError messageId={id} />;
};
