/*
 * Shows the selected day's times as a grid of three columns, or explains why there are none. The
 * parent owns the slots, the loading state and the selected time, and this component only reports
 * taps and retries. Loading comes first, then the times, then a failure, and last one of two texts
 * about missing availability.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { isAvailable } from '@/feature/schedule/appointments/availability';
import { AppointmentSelfBookListItem } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookListItem';
import { AppointmentSlotsItem } from '@/feature/schedule/appointments/components/booking/AppointmentSlotsItem';
import type { Timeslot } from '@/feature/schedule/appointments/types';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';

type Props = {
  timeslots: Timeslot[];
  isLoading: boolean;
  hasFailed: boolean;
  /** True if any day has a free time. */
  hasFreeDates: boolean;
  /**
   * The timeslot value of the selected slot. While it is missing, no slot is drawn as selected.
   */
  time?: string;
  onTimeSelect: (time: string) => void;
  onRetry: () => void;
};

const title = strings.appointmentStrings.bookNextAppointment.timeSlotInputTitle;

/** The free times of the selected day. */
export const AppointmentSelfBookTimeInput = (props: Props) => {
  const { timeslots, isLoading, hasFailed, hasFreeDates, time, onTimeSelect, onRetry } = props;
  const { progressBar } = useTheme();
  // The empty view takes up the remaining height, as the filled row does after loading, so the
  // content below doesn't move when the times arrive.
  if (isLoading) {
    return (
      <>
        <AppointmentSelfBookListItem icon={icons.farClock} title={title}>
          <ActivityIndicator color={progressBar?.barColor} />
        </AppointmentSelfBookListItem>
        <View style={styles.rest} />
      </>
    );
  }
  const drawTimes = () => {
    // One available slot is enough to draw the whole grid, including the slots that aren't
    // available. If none is, the grid gives way to a message.
    if (timeslots.some(isAvailable)) {
      return (
        <View style={styles.list}>
          <ScrollView contentContainerStyle={styles.times} showsVerticalScrollIndicator={false}>
            {timeslots.map((slot) => (
              <View key={slot.timeslot} style={styles.cell}>
                <AppointmentSlotsItem onTimeSelect={onTimeSelect} selected={slot.timeslot === time} slot={slot} />
              </View>
            ))}
          </ScrollView>
          <LinearGradient colors={fade} pointerEvents="none" style={styles.fade} />
        </View>
      );
    }
    // The error appears only if no day has a free time. If other days do, the text about this day
    // is shown even after a failure, and the client can pick another date.
    if (hasFailed && !hasFreeDates) return <NullScreen onRetry={onRetry} type="somethingWentWrong" />;
    const { noAvailabilityForDate, noAvailabilityForEventType } = strings.nullScreen;
    // Renamed to heading because title is already the label of the row.
    const { title: heading, description } = hasFreeDates ? noAvailabilityForDate : noAvailabilityForEventType;
    return <TextNullScreen text={description} title={heading} />;
  };
  return (
    <AppointmentSelfBookListItem fill icon={icons.farClock} title={title} vertical>
      <View style={styles.rest}>{drawTimes()}</View>
    </AppointmentSelfBookListItem>
  );
};

/**
 * Fades the lower edge of the list into the white background. The overlay ignores touches, so the
 * slots under it can still be pressed, and the list's bottom padding has the same height of 24, so
 * the last row can be scrolled clear of it.
 */
const fade = [changeOpacity(colors.white, 0), colors.white] as const;
/**
 * Each cell has half of this at either side, so neighbours are 6 + 6 = 12 apart.
 */
const GAP = 12;

const styles = StyleSheet.create({
  rest: { flex: 1 },
  // Scrolls if the times don't fit.
  list: { flexShrink: 1 },
  // The negative margin removes the outer gaps of the cells at the sides.
  times: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -GAP / 2, paddingBottom: 24 },
  cell: { width: '33.33%', paddingHorizontal: GAP / 2, paddingBottom: GAP },
  fade: { position: 'absolute', bottom: 0, left: 0, right: 0, height: 24 },
});
