/*
 * Supplies the items for a new appointment, a new class and closing the menu, and leaves their
 * layout to AddMenu. An item that adds something takes the day from the store and opens the
 * appointment before it closes the menu.
 */
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { AddMenu } from '@/feature/schedule/addMenu/components/itemMenu/AddMenu';
import { buildAddMenu } from '@/feature/schedule/addMenu/components/itemMenu/buildAddMenu';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { menuDates } from '@/feature/schedule/addMenu/selectors';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { EVENT_CATEGORY, type EventCategory } from '@/feature/schedule/appointments/types';
import { TEST_ID } from '@/ui/kit/testID/testID';

const { blue2, orange1 } = colorTable.colors;

/** The menu of the appointments screen, where a trainer adds appointments to a day. */
export const AppointmentAddMenu = ({ closeMenu }: { closeMenu: () => void }) => {
  const dispatch = useDispatch();
  // Only the first of the menu's dates counts here; it is undefined if the list is empty.
  const [date] = useAppSelector(menuDates);
  // Called during render with a category, and returns the press handler. Without a date, a press
  // opens nothing and the menu stays open.
  const add = (eventCategory: EventCategory) => () => {
    if (!date) return;
    dispatch(openAppointment({ date, eventCategory }));
    closeMenu();
  };
  // Listed from top to bottom. With three items shown, they start 204, 136 and 68 points below
  // their places. The last has no name, and its plus icon, turned by 45 degrees, looks like a
  // cross.
  const menuItems = buildAddMenu([
    {
      name: strings.addMenu.oneOnOne,
      testID: TEST_ID.ADD_MENU.ONE_ON_ONE_APPT,
      icon: addMenuImages.appointment,
      circleColor: orange1,
      onPress: add(EVENT_CATEGORY.APPOINTMENT),
    },
    {
      name: strings.addMenu.groupClass,
      testID: TEST_ID.ADD_MENU.GROUP_CLASS,
      icon: addMenuImages.addGroupClass,
      circleColor: orange1,
      onPress: add(EVENT_CATEGORY.CLASS),
    },
    {
      testID: TEST_ID.ADD_MENU.CLOSE,
      icon: addMenuImages.plusIcon,
      circleColor: blue2,
      onPress: closeMenu,
      iconStyle: { transform: [{ rotate: '45deg' }] },
      iconWrapperStyle: { boxShadow: '4px 4px 5px rgba(0, 0, 0, 0.6)' },
    },
  ]);
  return <AddMenu menuItems={menuItems} />;
};
