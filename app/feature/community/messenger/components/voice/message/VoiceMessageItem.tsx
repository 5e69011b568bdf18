import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { AudioPlayer } from '@/feature/community/messenger/components/voice/AudioPlayer';
import { Buttons } from '@/feature/community/messenger/components/voice/Buttons';
import { convertMsToTime } from '@/feature/community/messenger/components/voice/convertTime';
import { useVoicePlayer } from '@/feature/community/messenger/components/voice/message/useVoicePlayer';
import { getAttachmentById, getRowId } from '@/feature/community/messenger/selectors/messages';
import type { AttachmentId, MessageAttachment, MessageId } from '@/feature/community/messenger/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { CircularIndicator } from '@/ui/loading/CircularIndicator';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.messenger.voiceMessage;

const Player = ({ attachment, messageId }: { attachment: MessageAttachment; messageId: MessageId }) => {
  const rowId = useAppSelector(getRowId(messageId));
  const { position, isLoading, isPlaying, rate, ...player } = useVoicePlayer(rowId, attachment);
  const duration = player.duration || (attachment.metaData?.detailInfo?.duration ?? 0) * 1000;
  const time = convertMsToTime(position || duration);
  return (
    <View style={styles.row}>
      <View style={styles.control}>
        {isLoading ? (
          <CircularIndicator />
        ) : (
          <Buttons onPress={isPlaying ? player.pause : player.play} type={isPlaying ? 'pause' : 'play'} />
        )}
      </View>
      <View style={styles.track}>
        <AudioPlayer currentPosition={position} disabled={!duration} duration={duration} onSeekComplete={player.seek} />
        <MessagePressable accessibilityLabel={texts.label(time)} id={messageId}>
          <AnimatedLabel style={styles.time}>{time}</AnimatedLabel>
        </MessagePressable>
      </View>
      <Touchable
        accessibilityLabel={texts.speed(`${rate}x`)}
        hitSlop={10}
        onPress={player.changeRate}
        style={styles.rate}
      >
        <AnimatedLabel style={styles.rateText}>{`${rate}x`}</AnimatedLabel>
      </Touchable>
    </View>
  );
};

export const VoiceMessageItem = ({ attachmentId, messageId }: { attachmentId: AttachmentId; messageId: MessageId }) => {
  const attachment = useAppSelector(getAttachmentById(attachmentId));
  return attachment && <Player attachment={attachment} messageId={messageId} />;
};

const { dark, gray, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  // The space on the right is for the button with the message's options.
  row: { flexDirection: 'row', gap: 8, maxWidth: 340, paddingVertical: 4, paddingRight: 36 },
  control: { alignItems: 'center', justifyContent: 'center', width: 38, height: 38 },
  track: { flex: 1 },
  time: { marginTop: 2, fontSize: 14, fontVariant: ['tabular-nums'], color: gray },
  rate: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 40,
    minHeight: 25,
    paddingHorizontal: 6,
    alignSelf: 'flex-start',
    marginTop: 6,
    borderRadius: 13,
    backgroundColor: lightGray4,
  },
  rateText: { fontSize: 14, color: dark },
});
