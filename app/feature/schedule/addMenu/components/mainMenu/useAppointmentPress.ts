/*
 * Chooses the next step from the group's appointment source, the user's role and the redesign
 * flag. One source has its own type picker for everybody. With the other, a trainer goes straight
 * to a new appointment on the selected day, while a client gets the self-booking screen or the
 * menu's type picker.
 */
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { menuClose, submenuClose, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { menuDates } from '@/feature/schedule/addMenu/selectors';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import { openAppointment, setAppointmentSelfBookDate } from '@/feature/schedule/appointments/actions';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';

/**
 * Returns the handler for a press on "appointment" in the add menu. Trainers create an appointment. Clients look for a free
 * time in the booking system of their business.
 */
export const useAppointmentPress = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const source = useAppSelector(Group.getAppointmentSource);
  const isTrainer = useAppSelector(User.isTrainer);
  // Only the first selected day is used, even if the menu has several.
  const [date] = useAppSelector(menuDates);

  return () => {
    if (source === AppointmentSource.xol) {
      dispatch(qlUsageThrowEvent(EVENT_ACTION.START_MENU_XOL_APPOINTMENT_TYPE_PICKER));
      dispatch(submenuOpen(MENU_TYPE.XOL_APPOINTMENT_TYPE_PICKER));
    }
    // This also ends the path of the branch above, which has already opened its picker. With any
    // other source, a press does nothing.
    if (source !== AppointmentSource.quillmoor) return;
    if (isTrainer && date) {
      dispatch(openAppointment({ date, eventCategory: EVENT_CATEGORY.APPOINTMENT }));
      dispatch(submenuClose());
      return;
    }
    dispatch(qlUsageThrowEvent(EVENT_ACTION.START_MENU_APPOINTMENT_TYPE_PICKER));
    // The redesign leaves the menu for a full screen. The day goes both into the store and into
    // the route's parameters. Without a day, the stored one is left as it is.
    if (allowTotalRedesign) {
      if (date) dispatch(setAppointmentSelfBookDate({ date }));
      dispatch(navigateTo(RouteNames.AppointmentsSelfBook, { date }));
      dispatch(menuClose());
    } else {
      dispatch(submenuOpen(MENU_TYPE.APPOINTMENT_TYPE_PICKER));
    }
  };
};
