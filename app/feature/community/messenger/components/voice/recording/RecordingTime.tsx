import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { convertMsToTime } from '@/feature/community/messenger/components/voice/convertTime';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows a time. The width of the text stays the same while the time changes. */
export const RecordingTime = ({ milliseconds }: { milliseconds: number }) => (
  <AnimatedLabel style={styles.time}>{convertMsToTime(milliseconds)}</AnimatedLabel>
);

const styles = StyleSheet.create({
  time: { minWidth: 48, fontSize: 21, fontVariant: ['tabular-nums'], color: colorTable.colors.dark },
});
