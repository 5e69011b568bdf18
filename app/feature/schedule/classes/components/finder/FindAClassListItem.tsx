import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { FindAClassListItemButton } from '@/feature/schedule/classes/components/finder/FindAClassListItemButton';
import { ClassTimeAndDuration } from '@/feature/schedule/classes/components/row/ClassTimeAndDuration';
import { getInstructorName, getLocationAndRoomName, isFull } from '@/feature/schedule/classes/rules';
import { getClassVacancy } from '@/feature/schedule/classes/times';
import type { LocalClass } from '@/feature/schedule/classes/types';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { BreakPoint } from '@/ui/screen/screenSize';
import { Cp, H6 } from '@/ui/text/Typography';

const FIND_A_CLASS_LIST_ITEM_HEIGHT = 99;

type Props = {
  item: LocalClass;
  onBookPress: (item: LocalClass) => void;
  /** Called if the member has booked the class or is on the waitlist. */
  onBookedPress: (item: LocalClass) => void;
};

const { FIND_CLASS_LIST_ITEM, FIND_CLASS_BOOK_BUTTON } = TEST_ID.UPCOMING_CLASSES;

/** A row in the results of the class search, in the classic look. */
export const FindAClassListItem = ({ item, onBookPress, onBookedPress }: Props) => {
  const { width } = useWindowDimensions();
  const { className, levelName, instructorName, clientCount, maxClients, waitlistID } = item;
  const idOf = (name: string) =>
    getTestID(name, [item.classTypeName, levelName, item.startBookingTimeDate].filter(Boolean).join('-'));
  // Long buttons need some of the space of the column next to them.
  const isNarrow = isFull(item) || Boolean(waitlistID);
  const low = isNarrow && ({ maxWidth: width > BreakPoint.MD ? '70%' : '65%' } as const);
  const place = getLocationAndRoomName(item);
  return (
    <ListTouchable onPress={() => onBookPress(item)} testID={idOf(FIND_CLASS_LIST_ITEM)}>
      <View style={styles.row}>
        <View style={styles.time}>
          <ClassTimeAndDuration endDate={item.localEndDate} startDate={item.localStartDate} />
        </View>
        <View style={styles.text}>
          <H6 numberOfLines={1}>{className}</H6>
          {!!levelName && (
            <Cp numberOfLines={1} style={styles.gray}>
              {levelName}
            </Cp>
          )}
          {!!place && (
            <Cp numberOfLines={1} style={[styles.gray, low]}>
              {place}
            </Cp>
          )}
          <Cp numberOfLines={1} style={[styles.gray, low]}>
            {getInstructorName(instructorName)}
          </Cp>
        </View>
        <View style={styles.end}>
          <Cp numberOfLines={2} style={[styles.gray, styles.vacancy]}>
            {getClassVacancy(clientCount, maxClients)}
          </Cp>
          <FindAClassListItemButton
            item={item}
            onBookedPress={() => onBookedPress(item)}
            onPress={() => onBookPress(item)}
            testID={idOf(FIND_CLASS_BOOK_BUTTON)}
          />
        </View>
      </View>
    </ListTouchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: FIND_A_CLASS_LIST_ITEM_HEIGHT, paddingVertical: 10, paddingHorizontal: 16 },
  // Has a width instead of `flex`, because on phones `flex` would make the column wider than its minimum width.
  time: { width: '18%', minWidth: 80 },
  text: { flex: 55 },
  end: { flex: 27, alignItems: 'flex-end', justifyContent: 'space-between' },
  gray: { color: colorTable.colors.grayText },
  vacancy: { textAlign: 'right' },
});
