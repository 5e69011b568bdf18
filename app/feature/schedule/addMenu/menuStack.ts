import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { isQMAppointmentAvailabilityPickerData } from '@/feature/schedule/addMenu/pageData';
import { initialState } from '@/feature/schedule/addMenu/reducer';
import { MENU_TYPE, type MenuPage, type MenuState, type MenuType } from '@/feature/schedule/addMenu/types';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';

/** The pages on which the user can select only one day. */
const pickers: readonly MenuType[] = [
  MENU_TYPE.APPOINTMENT_TYPE_PICKER,
  MENU_TYPE.XOL_APPOINTMENT_TYPE_PICKER,
  MENU_TYPE.APPOINTMENT_AVAILABILITY_PICKER,
  MENU_TYPE.XOL_APPOINTMENT_AVAILABILITY_PICKER,
  MENU_TYPE.LOCATION_PICKER,
  MENU_TYPE.TRAINER_PICKER,
];

const getDatePickerMode = (type: MenuType) =>
  pickers.includes(type) ? DATE_PICKER_MODE.select : DATE_PICKER_MODE.pick;

const updateDateSelectOnSubMenuOpen = (type: MenuType, dates: string[]) => {
  if (!dates.length) return [getAPIFormattedDate()];
  return pickers.includes(type) ? dates.slice(0, 1) : dates;
};

/** Opens a page above the current one. */
export const addMenuToStack = (menu: MenuState, type: MenuType, data?: object): Partial<MenuState> => ({
  dates: updateDateSelectOnSubMenuOpen(type, menu.dates),
  menuStack: [...menu.menuStack, { type, data: { ...data, datePickerMode: getDatePickerMode(type) } }],
  perviousIndex: menu.currentStackIndex,
  currentStackIndex: menu.menuStack.length,
  isButtonActivated: true,
});

/** Closes the current page. Closes the menu if no page is left. */
export const removeMenuFromStack = ({ menuStack }: MenuState): Partial<MenuState> => {
  const last = menuStack.length - 1;
  if (last < 1) return initialState;
  return {
    menuStack: menuStack.slice(0, last),
    perviousIndex: last,
    currentStackIndex: last - 1,
    isButtonActivated: true,
  };
};

/**
 * Tells whether the page knows the trainer and the appointment type. Only then can the date picker mark the trainer's free
 * days.
 */
export const shouldGetQmAppointmentAvailableDates = (menuStack: readonly MenuPage[], index: number) => {
  const page = menuStack[index];
  return (
    page?.type === MENU_TYPE.APPOINTMENT_AVAILABILITY_PICKER &&
    isQMAppointmentAvailabilityPickerData(page.data) &&
    Boolean(page.data.appointmentTypeID && page.data.initTrainerID)
  );
};
