import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { shouldGetQmAppointmentAvailableDates } from '@/feature/schedule/addMenu/menuStack';
import { MENU_TYPE, type PageData, type QMAvailabilityData } from '@/feature/schedule/addMenu/types';
import { getAppointment, getQmAvailableDates } from '@/feature/schedule/appointments/selectors';

export const menuDates = ({ menu }: RootState) => menu.dates;
export const isMenuOpen = ({ menu }: RootState) => menu.isButtonActivated;
export const shownPage = ({ menu }: RootState) => menu.menuStack.at(menu.currentStackIndex);

/** True while a client looks for a free time in the business's own booking system. */
export const getIsAvailabilityPicker = (state: RootState) =>
  shownPage(state)?.type === MENU_TYPE.APPOINTMENT_AVAILABILITY_PICKER;

type Wanted = Pick<QMAvailabilityData, 'editAppointmentID' | 'isVirtual'>;
/** Returns the place of the appointment, or `null` for a video call. An existing appointment keeps its place. */
export const getPlace =
  ({ editAppointmentID, isVirtual }: Wanted) =>
  (state: RootState) => {
    if (isVirtual) return null;
    const booked = getAppointment(editAppointmentID)(state);
    return booked ? (booked.locationID ?? null) : User.profile(state).locationID;
  };

/** Returns the days on which the selected trainer has free times, so that the date picker can highlight them. */
export const getFreeDays = (state: RootState) => {
  const { menuStack, currentStackIndex } = state.menu;
  if (!shouldGetQmAppointmentAvailableDates(menuStack, currentStackIndex)) return undefined;
  const data = menuStack[currentStackIndex].data as PageData & QMAvailabilityData;
  return getQmAvailableDates(data.initTrainerID, getPlace(data)(state), data.appointmentTypeID)(state);
};
