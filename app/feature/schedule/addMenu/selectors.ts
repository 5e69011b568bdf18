import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { shouldGetQmAppointmentAvailableDates } from '@/feature/schedule/addMenu/menuStack';
import { MENU_TYPE, type PageData, type QMAvailabilityData } from '@/feature/schedule/addMenu/types';
import { getAppointment, getQmAvailableDates } from '@/feature/schedule/appointments/selectors';

export const menuDates = ({ menu }: RootState) => menu.dates;
export const isMenuOpen = ({ menu }: RootState) => menu.isButtonActivated;
export const shownPage = ({ menu }: RootState) => menu.menuStack.at(menu.currentStackIndex);

/** Is the business's own booking choosing among a trainer's free times? */
export const getIsAvailabilityPicker = (state: RootState) =>
  shownPage(state)?.type === MENU_TYPE.APPOINTMENT_AVAILABILITY_PICKER;

type Wanted = Pick<QMAvailabilityData, 'editAppointmentID' | 'isVirtual'>;
/** Where the client would meet the trainer: `null` for a video call. What is booked already stays at its place. */
export const getPlace =
  ({ editAppointmentID, isVirtual }: Wanted) =>
  (state: RootState) => {
    if (isVirtual) return null;
    const booked = getAppointment(editAppointmentID)(state);
    return booked ? (booked.locationID ?? null) : User.profile(state).locationID;
  };

/** The days on which the trainer whose times are shown has a free one. The date picker marks them. */
export const getFreeDays = (state: RootState) => {
  const { menuStack, currentStackIndex } = state.menu;
  if (!shouldGetQmAppointmentAvailableDates(menuStack, currentStackIndex)) return undefined;
  const data = menuStack[currentStackIndex].data as PageData & QMAvailabilityData;
  return getQmAvailableDates(data.initTrainerID, getPlace(data)(state), data.appointmentTypeID)(state);
};
