import { StyleSheet } from 'react-native';
import { DisplayTimeFormat, getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { changeOpacity, parseColor } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { isAvailable } from '@/feature/schedule/appointments/availability';
import type { Timeslot } from '@/feature/schedule/appointments/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { Sp } from '@/ui/text/Typography';

type Props = { slot: Timeslot; selected: boolean; onTimeSelect: (timeslot: string) => void };

/** A possible start time. It is disabled if the time is already booked. */
export const AppointmentSlotsItem = ({ slot, selected, onTimeSelect }: Props) => {
  const accent = parseColor(getButtonLinkTextColor(useTheme()), colorTable.colors.lightBlue);
  const isFree = isAvailable(slot);
  return (
    <Touchable
      aria-selected={selected}
      disabled={!isFree}
      onPress={() => onTimeSelect(slot.timeslot)}
      style={[
        styles.slot,
        selected && { borderColor: accent, backgroundColor: changeOpacity(accent, 0.1) },
        !isFree && styles.taken,
      ]}
      testID={getTestID(TEST_ID.APPOINTMENTS.TIME_SLOT, slot.timeslot)}
    >
      <Sp style={selected && { color: accent }}>{getFormatTimeOnly(slot.timeslot, true, DisplayTimeFormat)}</Sp>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  slot: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: 44,
    borderWidth: 1,
    borderColor: colors.gray[500],
    borderRadius: 8,
  },
  taken: { opacity: 0.4 },
});
