import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { AppointmentItemCancelPolicy } from '@/feature/schedule/addMenu/components/booking/AppointmentItemCancelPolicy';
import { AvailabilityAppointmentItem } from '@/feature/schedule/addMenu/components/booking/AvailabilityAppointmentItem';
import { TimeSlots } from '@/feature/schedule/addMenu/components/booking/TimeSlots';
import { TrainerInfo } from '@/feature/schedule/addMenu/components/booking/TrainerInfo';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { isQMAppointmentAvailabilityPickerData, isValidSelfBookData } from '@/feature/schedule/addMenu/pageData';
import { menuDates, shownPage } from '@/feature/schedule/addMenu/selectors';
import {
  APPOINTMENT_AVAILABILITY_PICKER_MODE,
  type MenuPageProps,
  type QMAvailabilityData,
} from '@/feature/schedule/addMenu/types';
import {
  getAppointmentAvailableTime,
  getAvailabilityAppointmentTypeList,
  selfBookAppointment,
  selfRescheduleAppointment,
} from '@/feature/schedule/appointments/actions';
import { isAvailable } from '@/feature/schedule/appointments/availability';
import { getBookingWindow } from '@/feature/schedule/appointments/dates';
import { isVirtualAppointment } from '@/feature/schedule/appointments/rules';
import {
  findAppointmentType,
  getQMAvailabilityStatus,
  getQMAvailableTimesByLocalDate,
} from '@/feature/schedule/appointments/selectors';

const { NEW_SELF_BOOK, RESCHEDULE_EXISTING } = APPOINTMENT_AVAILABILITY_PICKER_MODE;
const { bookingErrDescription, bookingErrTitle } = strings.appointmentSelfBooking;

/** Where the client would meet the trainer: `null` for a video call. */
const useLocationID = (isVirtual = false) => {
  const { locationID } = useAppSelector(User.profile);
  return isVirtual ? null : locationID;
};

/** The free times of the client's trainer on the chosen day, for the whole time in which clients may book. */
const useFreeTimes = ({ initTrainerID, appointmentTypeID, isVirtual }: QMAvailabilityData, date: string) => {
  const dispatch = useDispatch();
  const locationID = useLocationID(isVirtual);
  const clientID = useAppSelector(User.id);
  const maxDays = useAppSelector((state) => Group.settings(state)?.settings?.selfBookingWindowMaxDays ?? 0);
  const { status, errorCode = 0 } = useAppSelector(getQMAvailabilityStatus);
  const { timeslots } = useAppSelector(
    getQMAvailableTimesByLocalDate(initTrainerID, locationID, appointmentTypeID, date),
  );
  const canAsk = initTrainerID !== undefined && locationID !== undefined;
  const load = () => {
    if (!canAsk) return;
    const trainerID = initTrainerID;
    const request = { trainerID, clientID, locationID, appointmentTypeID, ...getBookingWindow(maxDays) };
    dispatch(getAppointmentAvailableTime(request));
  };
  return {
    times: timeslots.filter(isAvailable).map(({ timeslot }) => timeslot),
    isLoading: canAsk && status === Status.Loading,
    errorCode: status === Status.Error ? errorCode : undefined,
    load,
  };
};

const useConfirm = ({ mode, editAppointmentID, appointmentTypeID, initTrainerID }: QMAvailabilityData) => {
  const dispatch = useDispatch();
  const type = useAppSelector(findAppointmentType(appointmentTypeID));
  const isVirtual = type && isVirtualAppointment(type);
  const locationID = useLocationID(isVirtual);
  const clientID = useAppSelector(User.id);
  const isVideoCoachingEnabled = useAppSelector(Group.isVideoCoachingEnabled);

  return (appointmentTime: string) => {
    if (!type || type.isPrivate) {
      const action = mode === RESCHEDULE_EXISTING ? 'reschedule' : 'book';
      dispatch(showInfo(bookingErrTitle(action), bookingErrDescription(action)));
      return;
    }
    if (isVirtual && !isVideoCoachingEnabled) {
      const { videoCoachingErrorByClientTitle: titles, videoCoachingErrorByClientDescription } = strings.appt;
      dispatch(showInfo(titles.appointment, videoCoachingErrorByClientDescription));
      return;
    }
    const request = { trainerID: initTrainerID, clientID, locationID, appointmentTypeID };
    if (mode === NEW_SELF_BOOK && isValidSelfBookData(request)) {
      dispatch(selfBookAppointment({ ...request, appointmentTime }));
    } else if (mode === RESCHEDULE_EXISTING && editAppointmentID) {
      dispatch(selfRescheduleAppointment(editAppointmentID, appointmentTime));
    }
  };
};

const Availability = ({ data }: { data: QMAvailabilityData }) => {
  const { appointmentTypeID, initTrainerID = 0, initTrainerName = '', initTrainerProfileIconUrl } = data;
  const dispatch = useDispatch();
  const [date] = useAppSelector(menuDates);
  const type = useAppSelector(findAppointmentType(appointmentTypeID));
  const isTypeKnown = type !== undefined;
  const freeTimes = useFreeTimes(data, date);
  const confirm = useConfirm(data);
  // The trainer's profile can come after the page was opened.
  const loadedIconUrl = useAppSelector((state) => User.profileIconUrl(state, initTrainerID));

  // Who comes here from a message or an appointment hasn't seen the list of types.
  useEffect(() => {
    if (!isTypeKnown && initTrainerID) dispatch(getAvailabilityAppointmentTypeList(initTrainerID));
  }, [dispatch, initTrainerID, isTypeKnown]);

  return (
    <>
      {type && <AvailabilityAppointmentItem duration={type.duration} isVirtual={data.isVirtual} name={type.name} />}
      <TrainerInfo profileIconUrl={initTrainerProfileIconUrl ?? loadedIconUrl} trainerName={initTrainerName} />
      <TimeSlots
        {...freeTimes}
        confirm={confirm}
        drawNote={() => <AppointmentItemCancelPolicy selfCancelHours={type?.selfCancelHours} />}
        key={date}
      />
    </>
  );
};

/** Books a free time of the client's trainer, or moves an appointment there. */
export const AvailabilityMenu = ({ menuLayout }: MenuPageProps) => {
  const data = useAppSelector(shownPage)?.data;
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      {isQMAppointmentAvailabilityPickerData(data) && <Availability data={data} />}
    </SubMenuAnimatedContainer>
  );
};
