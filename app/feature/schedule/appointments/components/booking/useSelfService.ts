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
import { getServerTime } from '@/core/server/serverClock';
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

const { appt: texts } = strings;

const ask = (title: string, [no, yes]: [string, string], goOn: () => void) =>
  alert.show({
    title,
    buttons: [
      { text: no, style: 'cancel' },
      { text: yes, style: 'destructive', onPress: goOn },
    ],
  });

const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };

/**
 * Returns the functions with which clients cancel or move an appointment that they take part in. Returns `undefined` after the
 * appointment has started.
 */
export const useSelfService = (appointment: Appointment) => {
  const { id, startDate, startDateUtc, appointmentType, organizer, attendents, levelID = '' } = appointment;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const canBook = useAppSelector(Group.showClientSelfBookButton);
  const isClient = useAppSelector(User.isClient);
  const ownID = useAppSelector((state) => User.id(state, true));
  const isThere = attendents?.some(({ userID }) => userID === ownID);
  if (!isClient || !isThere || dayjs(getServerTime()).isAfter(startDate)) return undefined;

  const date = getAPIFormattedDate(startDate);
  const openSlots = () => {
    dispatch(setAppointmentSelfBookDate({ date }));
    if (isXolAppointment(appointment)) {
      const { externalID: externalAppointmentTypeID = '' } = appointmentType ?? {};
      const wanted = { externalAppointmentTypeID, eventLevelID: levelID, editAppointmentID: id, transition };
      dispatch(navigateTo(RouteNames.SelectSlotScreen, wanted, `reschedule/${id}`));
      return;
    }
    const wanted = { appointmentId: Number(appointmentType?.appointmentTypeID), editAppointmentId: id, transition };
    dispatch(navigateTo(RouteNames.AppointmentSelfBookSlots, wanted, `reschedule/${id}`));
  };
  const reschedule = () => {
    if (isPastSelfCancelCutOff(appointment)) {
      dispatch(showInfo('', texts.pastSelfRescheduleError));
      return;
    }
    if (allowTotalRedesign) {
      openSlots();
      return;
    }
    const wanted = {
      mode: APPOINTMENT_AVAILABILITY_PICKER_MODE.RESCHEDULE_EXISTING,
      editAppointmentID: id,
      appointmentTypeID: Number(appointmentType?.appointmentTypeID),
      initTrainerID: organizer?.userID,
      initTrainerName: organizer && getUserFullName(organizer),
      initTrainerProfileIconUrl: organizer?.profileIconUrl,
      isVirtual: isVideoCall(appointment),
    };
    dispatch(openAvailabilityPicker(wanted, date));
  };

  const cancel = () => {
    if (isXolClassAppointment(appointment)) {
      const { title, no, yes } = texts.cancelAlert;
      ask(title, [no, yes], () => dispatch(cancelClassAction(id)));
      return;
    }
    if (isPastSelfCancelCutOff(appointment)) {
      dispatch(showInfo('', texts.pastSelfCancelError));
      return;
    }
    ask(texts.confirmAppointmentCancel[getEventCategory(appointment)], [texts.no, texts.yes], () =>
      dispatch(
        isXolAppointment(appointment)
          ? xolSelfCancelAppointment(appointmentType?.externalApplicationID ?? -1, id, startDateUtc)
          : selfCancelAppointment(id, '', startDateUtc),
      ),
    );
  };
  const canMove =
    canBook &&
    !appointmentType?.isPrivate &&
    !isClassEventCategory(appointment) &&
    // Clients can move a club's appointment only in the redesigned look.
    (!isXolAppointment(appointment) || (allowTotalRedesign && Boolean(appointmentType?.externalID)));
  return { cancel, reschedule: canMove ? reschedule : undefined };
};
