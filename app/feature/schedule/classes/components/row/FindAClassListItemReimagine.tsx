/*
 * Turns a class into a pressable row with three columns: the time, the description and the
 * vacancy. The helpers from `rules` work out the location, the instructor's name and the status
 * here, so the columns receive plain values and don't depend on `LocalClass`. The row passes no
 * `item` to the description, so it has no trainer picture and no marks for virtual or paid
 * sessions.
 */
import { StyleSheet } from 'react-native';
import { ClassTimeAndDuration } from '@/feature/schedule/classes/components/row/ClassTimeAndDuration';
import { ClassTitleAndDescription } from '@/feature/schedule/classes/components/row/ClassTitleAndDescription';
import { ClassVacancy } from '@/feature/schedule/classes/components/row/ClassVacancy';
import { getClassStatus, getInstructorName, getLocationAndRoomName } from '@/feature/schedule/classes/rules';
import type { LocalClass } from '@/feature/schedule/classes/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/**
 * `onBookPress` gets the whole class when any part of the row is pressed. The row itself books
 * nothing.
 */
type Props = { item: LocalClass; onBookPress: (item: LocalClass) => void };

/** A row in the results of the class search, in the redesigned look. */
export const FindAClassListItemReimagine = ({ item, onBookPress }: Props) => (
  <Touchable
    onPress={() => onBookPress(item)}
    style={styles.row}
    testID={getTestID(
      TEST_ID.UPCOMING_CLASSES.FIND_CLASS_LIST_ITEM,
      [item.classTypeName, item.levelName, item.startBookingTimeDate].join('-'),
    )}
  >
    <ClassTimeAndDuration endDate={item.localEndDate} startDate={item.localStartDate} />
    <ClassTitleAndDescription
      levelName={item.levelName}
      locationName={getLocationAndRoomName(item)}
      organizerName={getInstructorName(item.instructorName)}
      title={item.className}
    />
    <ClassVacancy attendent={item.clientCount} classBookingStatus={getClassStatus(item)} vacancy={item.maxClients} />
  </Touchable>
);

/**
 * A minimum and not a fixed height, because the row has to grow when the marks in the description
 * wrap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 80, paddingHorizontal: 16, paddingVertical: 8 },
});
