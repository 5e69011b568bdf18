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

/** Memoized, so that the icons don't render again while the user types. */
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
  /** Left out while a new message has no thread yet. */
  threadId?: number;
  /** True while the user edits a message that was already sent. */
  editMode?: boolean;
  isInputEmpty: boolean;
  onPress: () => void;
  /** True while a thumbs-up is being sent. */
  sendingLike?: boolean;
  /** True if there is nothing to send. */
  disabled?: boolean;
  /** Additional icons, shown after the usual ones. */
  extraIcons?: ReactNode;
};

/** The buttons for attachments and for sending. During a voice recording, only the recorder's buttons are visible. */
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
