import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { APPOINTMENT_AVAILABILITY_PICKER_MODE } from '@/feature/schedule/addMenu/types';
import {
  openAvailabilityPicker,
  selfCancelAppointment,
  setAppointmentSelfBookDate,
  xolSelfCancelAppointment,
} from '@/feature/schedule/appointments/actions';
import {
  getEventCategory,
  getUserFullName,
  isClassEventCategory,
  isPastSelfCancelCutOff,
  isVideoCall,
  isXolAppointment,
  isXolClassAppointment,
} from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { cancelClassAction } from '@/feature/schedule/classes/actions';
import { alert } from '@/platform/alert/alert';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { appt: texts, moreMenu } = strings;

const ask = (title: string, [no, yes]: [string, string], goOn: () => void) =>
  alert.show({
    title,
    buttons: [
      { text: no, style: 'cancel' },
      { text: yes, style: 'destructive', onPress: goOn },
    ],
  });

/** What clients can do about an appointment: the function that opens the menu, or nothing when there is nothing to do. */
export const useClientMenu = (appointment: Appointment) => {
  const { id, startDate, appointmentType, organizer, attendents } = appointment;
  const dispatch = useDispatch();
  const showMenu = useActionSheet();
  const { allowTotalRedesign } = useFeatureFlags();
  const canBook = useAppSelector(Group.showClientSelfBookButton);
  const isClient = useAppSelector(User.isClient);
  const ownID = useAppSelector((state) => User.id(state, true));
  const isThere = attendents?.some(({ userID }) => userID === ownID);
  if (!isClient || !isThere || dayjs().isAfter(startDate)) return undefined;

  const reschedule = () => {
    if (isPastSelfCancelCutOff(appointment)) {
      dispatch(showInfo('', texts.pastSelfRescheduleError));
      return;
    }
    const date = getAPIFormattedDate(startDate);
    const appointmentTypeID = Number(appointmentType?.appointmentTypeID);
    if (allowTotalRedesign) {
      dispatch(setAppointmentSelfBookDate({ date }));
      const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
      const wanted = { appointmentId: appointmentTypeID, editAppointmentId: id, transition };
      dispatch(navigateTo(RouteNames.AppointmentSelfBookSlots, wanted, `reschedule/${id}`));
      return;
    }
    const wanted = {
      mode: APPOINTMENT_AVAILABILITY_PICKER_MODE.RESCHEDULE_EXISTING,
      editAppointmentID: id,
      appointmentTypeID,
      initTrainerID: organizer?.userID,
      initTrainerName: organizer && getUserFullName(organizer),
      initTrainerProfileIconUrl: organizer?.profileIconUrl,
      isVirtual: isVideoCall(appointment),
    };
    dispatch(openAvailabilityPicker(wanted, date));
  };

  const cancel = () => {
    if (isPastSelfCancelCutOff(appointment)) {
      dispatch(showInfo('', texts.pastSelfCancelError));
      return;
    }
    ask(texts.confirmAppointmentCancel[getEventCategory(appointment)], [texts.no, texts.yes], () =>
      dispatch(
        isXolAppointment(appointment)
          ? xolSelfCancelAppointment(appointmentType?.externalApplicationID ?? -1, id)
          : selfCancelAppointment(id, ''),
      ),
    );
  };

  if (isXolClassAppointment(appointment)) {
    const { actionSheet, cancelAlert } = texts;
    const cancelClass = () =>
      ask(cancelAlert.title, [cancelAlert.no, cancelAlert.yes], () => dispatch(cancelClassAction(id)));
    return buildActionSheet(
      [{ option: actionSheet.cancelClass, destructive: true, action: cancelClass }, { option: actionSheet.cancel }],
      showMenu,
    );
  }
  const isClass = isClassEventCategory(appointment);
  const canMove = canBook && !appointmentType?.isPrivate && !isClass && !isXolAppointment(appointment);
  return buildActionSheet(
    [
      { option: moreMenu.rescheduleAppointment, action: reschedule, hide: !canMove },
      { option: isClass ? moreMenu.cancelClass : moreMenu.cancelAppointment, action: cancel, destructive: true },
      { option: moreMenu.cancel },
    ],
    showMenu,
  );
};
