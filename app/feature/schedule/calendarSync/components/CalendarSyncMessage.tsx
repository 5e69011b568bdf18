/*
 * Renders a label with the text that `strings.calendarSync.syncText` makes from `title`. It keeps
 * no state, so a new title shows at the next render, while the colors are read once, when the
 * module loads.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Explains why the user can't select another calendar right now. */
export const CalendarSyncMessage = ({ title }: { title: string }) => (
  <AnimatedLabel style={styles.message}>{strings.calendarSync.syncText(title)}</AnimatedLabel>
);

const { darkGray, settingsBackground } = colorTable.colors;
const styles = StyleSheet.create({
  message: {
    paddingVertical: 12,
    paddingHorizontal: 16,
    backgroundColor: settingsBackground,
    color: darkGray,
    fontSize: 13,
    lineHeight: 18,
    textAlign: 'left',
  },
});
