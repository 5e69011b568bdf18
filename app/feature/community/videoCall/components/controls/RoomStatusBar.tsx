/*
 * Places the countdown in a dark pill, centred over the top of the call, and passes it the
 * appointment's start and end. The bar spans the full width but ignores touches, so it doesn't
 * block what lies beneath.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import { CountdownTimer } from '@/feature/community/videoCall/components/controls/CountdownTimer';
import { useVideoCallAppointment } from '@/feature/community/videoCall/videoRoomContext';

/** Shows the remaining time at the top of the call. Hidden until the appointment has been loaded. */
export const RoomStatusBar = () => {
  const appointment = useVideoCallAppointment();
  const { top } = useSafeAreaInsets();
  if (!appointment) return null;
  // The offset clears the notch or status bar: with an inset of 47, the bar starts at 59.
  return (
    <View pointerEvents="none" style={[styles.bar, { top: top + 12 }]}>
      <View style={styles.pill}>
        <CountdownTimer endDateTime={appointment.endDate} startDateTime={appointment.startDate} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  pill: {
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderRadius: 16,
    backgroundColor: changeOpacity(colors.black, 0.56),
  },
});
