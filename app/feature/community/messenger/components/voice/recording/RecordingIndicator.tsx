import { StyleSheet } from 'react-native';
import { lazyOrnament } from '@/common/navigation/lazyScreen';
import { colorTable } from '@/common/theme/colorTable';
import { RecordingBar } from '@/feature/community/messenger/components/voice/recording/RecordingBar';
import { RecordingTime } from '@/feature/community/messenger/components/voice/recording/RecordingTime';
import { useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { Breathing } from '@/platform/motion/Breathing';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Loaded only when needed, because most users who open a thread never record anything. */
const LevelAnimation = lazyOrnament(() => import('./LevelAnimation'), 'LevelAnimation');

/** Shows that the microphone is on and whether it picks up a sound. */
export const RecordingIndicator = () => (
  <RecordingBar>
    <Breathing fades="wholly" style={styles.dot} />
    <RecordingTime milliseconds={useGetVoiceMessageStore(({ recorderState }) => recorderState.currentPosition)} />
    <LevelAnimation />
    <AnimatedLabel style={styles.text}>Recording</AnimatedLabel>
  </RecordingBar>
);

const { gray, red } = colorTable.colors;

const styles = StyleSheet.create({
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: red },
  text: { fontSize: 15, color: gray },
});
