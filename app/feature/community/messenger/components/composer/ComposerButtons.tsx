import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { GroupIcons } from '@/feature/community/messenger/components/composer/GroupIcons';
import { MentionButton } from '@/feature/community/messenger/components/composer/MentionButton';
import { ThreadIcons } from '@/feature/community/messenger/components/composer/ThreadIcons';
import { VoiceMessageButtons } from '@/feature/community/messenger/components/voice/VoiceMessageButtons';
import { useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { isGroup, isMentionAvailable } from '@/feature/community/messenger/selectors/threads';
import { SendButton } from '@/ui/conversation/composer/SendButton';

type IconsProps = { threadId?: number; editMode: boolean; onMentionButtonClick: () => void };

/** Not drawn again while the user types. */
const Icons = memo(({ threadId, editMode, onMentionButtonClick }: IconsProps) => {
  const isOfGroup = useAppSelector((state) => threadId !== undefined && isGroup(threadId)(state));
  const canMention = useAppSelector((state) => threadId !== undefined && isMentionAvailable(threadId)(state));
  if (editMode) return canMention && <MentionButton onPress={onMentionButtonClick} />;
  if (threadId !== undefined && isOfGroup) {
    return <GroupIcons onMentionButtonClick={onMentionButtonClick} threadId={threadId} />;
  }
  return <ThreadIcons onMentionButtonClick={onMentionButtonClick} threadId={threadId} />;
});

export type ComposerButtonsProps = {
  /** Left out as long as the message has no thread yet. */
  threadId?: number;
  /** A message that was sent already is being changed. */
  editMode?: boolean;
  isInputEmpty: boolean;
  onPress: () => void;
  /** A thumbs-up is on its way. */
  sendingLike?: boolean;
  /** There is nothing that could be sent. */
  disabled?: boolean;
  /** Stand behind the usual ones. */
  extraIcons?: ReactNode;
};

/** What can be sent beside a text, and the button that sends. Who records a voice message has only what that needs. */
export const ComposerButtons = ({
  threadId,
  onMentionButtonClick,
  editMode = false,
  isInputEmpty,
  extraIcons,
  ...send
}: ComposerButtonsProps & Pick<IconsProps, 'onMentionButtonClick'>) => {
  const isVoice = useGetVoiceMessageStore(({ showControls }) => showControls) && !editMode;
  const canRecord = isInputEmpty && !editMode;
  return (
    <View style={styles.row}>
      {!isVoice && (
        <>
          <View style={styles.icons}>
            <Icons editMode={editMode} onMentionButtonClick={onMentionButtonClick} threadId={threadId} />
            {extraIcons}
          </View>
          <SendButton {...send} showLike={canRecord} />
        </>
      )}
      {(isVoice || canRecord) && <VoiceMessageButtons threadId={threadId} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icons: { flex: 1, flexDirection: 'row' },
});
