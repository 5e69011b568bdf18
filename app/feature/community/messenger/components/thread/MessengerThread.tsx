/*
 * Builds the screen of one thread. It reads from the store whether the thread is read-only and
 * passes this flag to `ThreadBody`, together with a header and an empty screen for the same
 * `threadId`. `ThreadBody` decides where and when these two elements appear.
 */
import { memo } from 'react';
import { useAppSelector } from '@/core/store/select';
import { ThreadHeader } from '@/feature/community/messenger/components/header/ThreadHeader';
import { ThreadBody } from '@/feature/community/messenger/components/thread/ThreadBody';
import { ThreadEmptyScreen } from '@/feature/community/messenger/components/thread/ThreadEmptyScreen';
import { isReadOnlyThread } from '@/feature/community/messenger/selectors/threads';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

export const MessengerThread = memo(({ threadId }: { threadId: number }) => {
  const isReadOnly = useAppSelector(isReadOnlyThread(threadId));
  return (
    <FeatureFlagAccessibility>
      <ThreadBody
        EmptyScreenComponent={<ThreadEmptyScreen threadId={threadId} />}
        header={<ThreadHeader threadId={threadId} />}
        isReadOnly={isReadOnly}
        threadId={threadId}
      />
    </FeatureFlagAccessibility>
  );
});
