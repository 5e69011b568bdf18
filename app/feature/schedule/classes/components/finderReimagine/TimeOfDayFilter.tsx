/*
 * Shows a chip for each value of `TimeOfDay`, side by side. The choice lives in the store: a press
 * dispatches the ID, and the chip looks selected once the selector returns that same ID.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { Chip } from '@/feature/schedule/classes/components/finderReimagine/Chip';
import { timesOfDayReimagine } from '@/feature/schedule/classes/filter/timesOfDay';
import { redesigned } from '@/feature/schedule/classes/generations';
import { TimeOfDay } from '@/feature/schedule/classes/types';
import { TEST_ID } from '@/ui/kit/testID/testID';

const { filterActions, filters } = redesigned;

export const TimeOfDayFilter = () => {
  const dispatch = useDispatch();
  // A single ID, so no more than one chip can match it. If it matches none, no chip is selected.
  const chosen = useAppSelector((state) => filters.getClassFiltersState(state).timeOfDay);
  return (
    <View style={styles.row}>
      {Object.values(TimeOfDay).map((id) => (
        <Chip
          key={id}
          {...timesOfDayReimagine[id]}
          onPress={() => dispatch(filterActions.applyTimeOfDayTypeFilter(id))}
          selected={id === chosen}
          style={styles.chip}
          testID={TEST_ID.CLASS_FILTERS.SELCT_TIME_OF_THE_DAY}
        />
      ))}
    </View>
  );
};

/**
 * `flex: 1` gives the chips equal widths, and the padding of 4 replaces the chip's own 12 to leave
 * more room for the text.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  chip: { flex: 1, paddingHorizontal: 4 },
});
