import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { AppointmentItemCancelPolicy } from '@/feature/schedule/addMenu/components/booking/AppointmentItemCancelPolicy';
import { AvailabilityAppointmentItem } from '@/feature/schedule/addMenu/components/booking/AvailabilityAppointmentItem';
import { TimeSlots } from '@/feature/schedule/addMenu/components/booking/TimeSlots';
import { TrainerInfo } from '@/feature/schedule/addMenu/components/booking/TrainerInfo';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { isQMAppointmentAvailabilityPickerData, isValidSelfBookData } from '@/feature/schedule/addMenu/pageData';
import { getPlace, menuDates, shownPage } from '@/feature/schedule/addMenu/selectors';
import {
  APPOINTMENT_AVAILABILITY_PICKER_MODE,
  type MenuPageProps,
  type QMAvailabilityData,
} from '@/feature/schedule/addMenu/types';
import {
  getAvailabilityAppointmentTypeList,
  selfBookAppointment,
  selfRescheduleAppointment,
} from '@/feature/schedule/appointments/actions';
import { isAvailable } from '@/feature/schedule/appointments/availability';
import { refuseBooking } from '@/feature/schedule/appointments/components/booking/refuseBooking';
import { useFreeTimes } from '@/feature/schedule/appointments/components/booking/useFreeTimes';
import { isVirtualAppointment } from '@/feature/schedule/appointments/rules';
import { findAppointmentType } from '@/feature/schedule/appointments/selectors';

const { NEW_SELF_BOOK, RESCHEDULE_EXISTING } = APPOINTMENT_AVAILABILITY_PICKER_MODE;

const useConfirm = ({ mode, editAppointmentID, appointmentTypeID, initTrainerID }: QMAvailabilityData) => {
  const dispatch = useDispatch();
  const type = useAppSelector(findAppointmentType(appointmentTypeID));
  const locationID = useAppSelector(getPlace({ isVirtual: type && isVirtualAppointment(type) }));
  const clientID = useAppSelector(User.id);
  const isVideoCoachingEnabled = useAppSelector(Group.isVideoCoachingEnabled);

  return (appointmentTime: string) => {
    const refusal = refuseBooking(type, mode === RESCHEDULE_EXISTING, isVideoCoachingEnabled);
    if (refusal) {
      dispatch(refusal);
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
  const { appointmentTypeID, initTrainerID, initTrainerName = '', initTrainerProfileIconUrl } = data;
  const dispatch = useDispatch();
  const [date] = useAppSelector(menuDates);
  const type = useAppSelector(findAppointmentType(appointmentTypeID));
  const isTypeKnown = type !== undefined;
  const locationID = useAppSelector(getPlace(data));
  const { timeslots, ...loading } = useFreeTimes({ trainerID: initTrainerID, locationID, appointmentTypeID }, date);
  const confirm = useConfirm(data);
  // Read the trainer's picture from the store, because the profile may load after the page has opened.
  const loadedIconUrl = useAppSelector((state) => User.profileIconUrl(state, initTrainerID ?? 0));

  // Load the appointment types if they are missing. This happens if a message or an appointment opened this page.
  useEffect(() => {
    if (!isTypeKnown && initTrainerID) dispatch(getAvailabilityAppointmentTypeList(initTrainerID));
  }, [dispatch, initTrainerID, isTypeKnown]);

  return (
    <>
      {type && <AvailabilityAppointmentItem duration={type.duration} isVirtual={data.isVirtual} name={type.name} />}
      <TrainerInfo profileIconUrl={initTrainerProfileIconUrl ?? loadedIconUrl} trainerName={initTrainerName} />
      <TimeSlots
        {...loading}
        confirm={confirm}
        drawNote={() => <AppointmentItemCancelPolicy selfCancelHours={type?.selfCancelHours} />}
        key={date}
        times={timeslots.filter(isAvailable).map(({ timeslot }) => timeslot)}
      />
    </>
  );
};

/** Books a free time of the client's trainer, or moves an existing appointment to a free time. */
export const AvailabilityMenu = ({ menuLayout }: MenuPageProps) => {
  const data = useAppSelector(shownPage)?.data;
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      {isQMAppointmentAvailabilityPickerData(data) && <Availability data={data} />}
    </SubMenuAnimatedContainer>
  );
};
