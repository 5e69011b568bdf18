import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { SendErrors } from '@/feature/community/messenger/components/thread/SendErrors';
import { ThreadItemBody } from '@/feature/community/messenger/components/thread/ThreadItemBody';
import { getEditOrMainMessage } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';

const { autoPostMessage, autoPostPBMessage } = colorTable.colors;

/** An automatic post about a member's activity. Records, milestones and goals are highlighted. */
export const AutopostMessage = ({ id }: { id: MessageId }) => {
  const message = useAppSelector(getEditOrMainMessage(id));
  if (!message) return null;
  const { personalBest, milestoneWorkout, milestoneStreak, hitGoal } = message.autoPostInfo ?? {};
  const isHighlight = personalBest || milestoneWorkout || milestoneStreak || hitGoal;
  return (
    <>
      <MessagePressable id={id}>
        <View style={[styles.box, { backgroundColor: isHighlight ? autoPostPBMessage : autoPostMessage }]}>
          <ThreadItemBody>{message.body}</ThreadItemBody>
        </View>
      </MessagePressable>
      <SendErrors id={id} />
    </>
  );
};

const styles = StyleSheet.create({ box: { marginBottom: 4, padding: 8, borderRadius: 6 } });
