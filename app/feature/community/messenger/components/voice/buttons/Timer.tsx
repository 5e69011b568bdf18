import { StyleSheet, View } from 'react-native';
import { RecordingTime } from '@/feature/community/messenger/components/voice/recording/RecordingTime';
import { STATE_FLAG, useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';

/**
 * Shows the length of the recording while the user holds the record button. A locked recording, which continues without the
 * finger, shows its length above the buttons.
 */
export const Timer = () => {
  const isHeld = useGetVoiceMessageStore(({ state, isLocked }) => state === STATE_FLAG.RECORDING && !isLocked);
  const position = useGetVoiceMessageStore(({ recorderState }) => recorderState.currentPosition);
  const showControls = useGetVoiceMessageStore((store) => store.showControls);
  return showControls && <View style={styles.fill}>{isHeld && <RecordingTime milliseconds={position} />}</View>;
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
