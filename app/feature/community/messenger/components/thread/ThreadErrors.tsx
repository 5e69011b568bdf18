/*
 * Full-screen messages for a thread that can't be shown. `UnableToLoad` offers a retry that
 * requests the thread's messages again.
 */
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { getThreadMessages } from '@/feature/community/messenger/actions/threads';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { unableToLoad, checkYourInternetConnection, conversationDeleted } = strings.messenger;

export const UnableToLoad = ({ threadId }: { threadId: number }) => {
  const dispatch = useDispatch();
  return (
    <NullScreen
      onRetry={() => dispatch(getThreadMessages(threadId))}
      text={checkYourInternetConnection}
      title={unableToLoad}
      type={NullScreen.Type.Connection}
    />
  );
};

/**
 * Has no retry button, unlike `UnableToLoad`, because the conversation has been deleted.
 */
export const ThreadNotFound = () => (
  <NullScreen text={conversationDeleted} title={unableToLoad} type={NullScreen.Type.Data} />
);
