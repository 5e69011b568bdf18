import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ThreadAvatars } from '@/feature/community/messenger/components/avatars/ThreadAvatars';
import { MainPMSubtitle } from '@/feature/community/messenger/components/header/MainPMSubtitle';
import { ThreadHeaderTitle } from '@/feature/community/messenger/components/header/ThreadHeaderTitle';
import { ThreadPicker } from '@/feature/community/messenger/components/threadPicker/ThreadPicker';
import { isGroupPmThread } from '@/feature/community/messenger/messengerHelpers';
import {
  getCcUsersList,
  getThreadById,
  getThreadsList,
  getThreadTitle,
} from '@/feature/community/messenger/selectors/threads';
import { ThreadType } from '@/feature/community/messenger/types';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import { useGuide } from '@/ui/guide/useGuide';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows the type of a thread, or its subject. */
export const HeaderSubtitle = ({ threadId }: { threadId: number }) => {
  const { color } = useTheme().appBar.subTitle;
  const thread = useAppSelector(getThreadById(threadId));
  if (!thread) return null;
  if (thread.threadType === ThreadType.MainThread) return <MainPMSubtitle isGroupPmThread={isGroupPmThread(thread)} />;
  return (
    <AnimatedLabel numberOfLines={1} style={{ fontSize: 12, color }}>
      {thread.subject ?? ''}
    </AnimatedLabel>
  );
};

/** Shows the members of the thread. A press opens the list of the other threads. */
export const HeaderThreadInfo = ({ threadId }: { threadId: number }) => {
  const hasSeveral = useAppSelector((state) => getCcUsersList(threadId)(state).length > 1);
  const hasOthers = useAppSelector((state) => getThreadsList(state).length > 1);
  const title = useAppSelector(getThreadTitle(threadId, true));
  const name = useGuide(title && hasOthers ? GUIDE_THREAD_SWITCH : undefined);
  return (
    // The thread has no title until it has been loaded.
    <ThreadPicker label={title ? undefined : strings.messenger.switchThread} threadId={threadId}>
      <View style={hasSeveral && styles.photos}>
        <ThreadAvatars badgeType="total" threadId={threadId} />
      </View>
      <View collapsable={false} ref={name} style={styles.texts}>
        <ThreadHeaderTitle title={title} />
        <HeaderSubtitle threadId={threadId} />
      </View>
    </ThreadPicker>
  );
};

const styles = StyleSheet.create({
  // Moves the two small photos down, because their box is higher than the header and they don't fill it.
  photos: { top: 6 },
  texts: { flexShrink: 1 },
});
