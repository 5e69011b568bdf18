import { StyleSheet } from 'react-native';
import { DisplayTimeFormat, getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** The time in UTC. */
  item: string;
  isSelected: boolean;
  disabled?: boolean;
  handleTimeSelect: (item: string) => void;
};

export const TimeSlot = ({ item, isSelected, disabled = false, handleTimeSelect }: Props) => {
  const time = getFormatTimeOnly(item, true, DisplayTimeFormat);
  return (
    <Touchable
      aria-selected={isSelected}
      disabled={disabled}
      onPress={() => handleTimeSelect(item)}
      style={[styles.pill, isSelected && styles.selected, disabled && styles.disabled]}
      testID={getTestID(TEST_ID.ADD_MENU.TIME_SLOT, time)}
    >
      <AnimatedLabel style={styles.text}>{time}</AnimatedLabel>
      {isSelected && (
        <AnimatedLabel style={[styles.text, styles.confirm]}>
          {strings.appointmentSelfBooking.confirmBooking}
        </AnimatedLabel>
      )}
    </Touchable>
  );
};

const { green5, white, whiteInactive } = colorTable.colors;

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 48,
    marginVertical: 6,
    marginHorizontal: 16,
    paddingHorizontal: 24,
    borderWidth: 1,
    borderColor: whiteInactive,
    borderRadius: 24,
  },
  selected: { justifyContent: 'space-between', borderColor: green5, backgroundColor: green5 },
  disabled: { opacity: 0.5 },
  text: { color: white, fontSize: 16 },
  confirm: { fontWeight: 'bold' },
});
