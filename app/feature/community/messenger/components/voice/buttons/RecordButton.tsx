import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { CancelContainer } from '@/feature/community/messenger/components/voice/buttons/CancelContainer';
import { LockingContainer } from '@/feature/community/messenger/components/voice/buttons/LockingContainer';
import { useHold } from '@/feature/community/messenger/components/voice/buttons/useHold';
import { useSendRecording } from '@/feature/community/messenger/components/voice/buttons/useSendRecording';
import { STATE_FLAG, useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { Hideable } from '@/platform/hideable/Hideable';
import { asButton } from '@/ui/buttons/asButton';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';
import { messengerImages } from '@/ui/video/images';

/**
 * Records while the user holds the button. With a screen reader or a keyboard, one press starts a recording that continues by
 * itself.
 */
export const RecordButton = ({ threadId }: { threadId?: number }) => {
  const theme = useTheme();
  const { positionXY, responder, beginHandsFree } = useHold(useSendRecording(threadId));
  const isHeld = useGetVoiceMessageStore(({ state, isLocked }) => state === STATE_FLAG.RECORDING && !isLocked);
  /** True if other buttons have replaced this one. It stays mounted, because the user's finger may still be on it. */
  const isOver = useGetVoiceMessageStore(({ isLocked, recording }) => isLocked || recording !== '');
  return (
    <View style={isOver && styles.over}>
      <LockingContainer positionXY={positionXY} />
      <CancelContainer positionXY={positionXY} />
      <Hideable isHidden={isOver} style={isOver && styles.hidden}>
        <View
          {...asButton(beginHandsFree)}
          {...responder}
          aria-label={strings.messenger.voiceMessage.record}
          hitSlop={12}
          // Otherwise browsers turn each touch into a click on the element that is under the finger at the end. After a long
          // recording, this could be "Send".
          onTouchEnd={(event) => event.preventDefault()}
          style={styles.button}
        >
          {isHeld && <View style={[styles.disc, { backgroundColor: getButtonColor(theme) }]} />}
          <Image
            source={messengerImages.microphone}
            style={[styles.icon, isHeld && { tintColor: getButtonTextColor(theme) }]}
          />
        </View>
      </Hideable>
    </View>
  );
};

const styles = StyleSheet.create({
  over: { position: 'absolute', right: 0 },
  hidden: { opacity: 0 },
  button: { width: 28, height: 28, userSelect: 'none' },
  disc: { position: 'absolute', top: -16, left: -16, width: 60, height: 60, borderRadius: 30 },
  icon: { width: 28, height: 28, tintColor: colorTable.colors.grayAluminium },
});
