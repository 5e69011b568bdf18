import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { useIsFocused } from '@/common/navigation/navigationService';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { isValidSelfBookData } from '@/feature/schedule/addMenu/pageData';
import {
  getAvailabilityAppointmentTypeList,
  selfBookReschedule,
  selfBookSchedule,
} from '@/feature/schedule/appointments/actions';
import { isAvailable } from '@/feature/schedule/appointments/availability';
import { AppointmentSelfBookConfirmButton } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookConfirmButton';
import { AppointmentSelfBookDateInput } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookDateInput';
import { AppointmentSelfBookListItem } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookListItem';
import { AppointmentSelfBookTimeInput } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookTimeInput';
import { formatCancelPolicy } from '@/feature/schedule/appointments/components/booking/cancelPolicy';
import { refuseBooking } from '@/feature/schedule/appointments/components/booking/refuseBooking';
import { SelectSlotHeader } from '@/feature/schedule/appointments/components/booking/SelectSlotHeader';
import { useCreditCount } from '@/feature/schedule/appointments/components/booking/useCreditCount';
import { useFreeTimes, useLoadedTimes } from '@/feature/schedule/appointments/components/booking/useFreeTimes';
import { isPaidSession } from '@/feature/schedule/appointments/rules';
import { useWanted } from '@/feature/schedule/appointments/screens/selfBook/useWanted';
import { getAppointmentSelfBookDate, getAppointmentTypeLoading } from '@/feature/schedule/appointments/selectors';
import type { AppointmentType } from '@/feature/schedule/appointments/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { NoContent } from '@/ui/loading/NoContent';
import { Foot } from '@/ui/screen/Foot';
import { column } from '@/ui/screen/screenSize';
import { Sp } from '@/ui/text/Typography';

const texts = strings.appointmentStrings.bookNextAppointment;

type Params = ScreenProps<'AppointmentSelfBookSlots'>['route']['params'];

const Slots = ({ appointmentId, editAppointmentId, type }: Params & { type: AppointmentType }) => {
  const dispatch = useDispatch();
  const { trainerID, trainerName, trainerIconUrl, locationID } = useWanted(appointmentId, editAppointmentId);
  const clientID = useAppSelector(User.id);
  const isVideoCoachingEnabled = useAppSelector(Group.isVideoCoachingEnabled);
  const date = useAppSelector(getAppointmentSelfBookDate);
  const maxDays = useAppSelector((state) => Group.settings(state)?.settings?.selfBookingWindowMaxDays ?? 0);
  const place = { trainerID, locationID, appointmentTypeID: appointmentId };
  const { timeslots, dates, isLoading, errorCode, load } = useFreeTimes(place, date);
  const isTaken = useLoadedTimes(load, errorCode, useIsFocused());
  const [chosen, setChosen] = useState<string>();
  // The selection is valid only if the time is still free: the day may have changed, or another client may have booked the
  // time.
  const free = timeslots.filter(isAvailable);
  const time = free.find(({ timeslot }) => timeslot === chosen)?.timeslot;
  const countCredits = useCreditCount();

  const confirm = () => {
    const refusal = refuseBooking(type, editAppointmentId !== undefined, isVideoCoachingEnabled);
    const request = { ...place, clientID };
    if (refusal) dispatch(refusal);
    else if (!time) return;
    else if (editAppointmentId) dispatch(selfBookReschedule({ appointmentId: editAppointmentId, dateTime: time }));
    else if (isValidSelfBookData(request)) dispatch(selfBookSchedule({ ...request, appointmentTime: time }));
  };
  return (
    <>
      <AppointmentSelfBookDateInput freeDates={dates} maxDays={maxDays} />
      <AppointmentSelfBookListItem icon={icons.farUserTieHair} title={texts.trainerInputTitle}>
        <View style={styles.trainer}>
          {trainerIconUrl && <ProfilePicture profileIconUrl={trainerIconUrl} size={ProfilePicture.Size.Small} />}
          <Sp numberOfLines={1} style={styles.name}>
            {trainerName}
          </Sp>
        </View>
      </AppointmentSelfBookListItem>
      <AppointmentSelfBookTimeInput
        hasFailed={errorCode !== undefined}
        hasFreeDates={dates.length > 0}
        isLoading={isLoading || isTaken}
        onRetry={load}
        onTimeSelect={setChosen}
        time={time}
        timeslots={timeslots}
      />
      <AppointmentSelfBookConfirmButton
        cancelPolicy={formatCancelPolicy(type.selfCancelHours)}
        disabled={!time || isLoading}
        hasFreeTimes={free.length > 0}
        isRescheduling={editAppointmentId !== undefined}
        // To move an existing appointment, the client needs no credit, because it is already paid for.
        isWithoutCredit={!editAppointmentId && isPaidSession(type) && countCredits(appointmentId) === 0}
        onPress={confirm}
      />
    </>
  );
};

/** Shows the free times of an appointment type. The client books a new appointment or moves an existing one. */
export const AppointmentSelfBookSlots = ({ route: { params } }: ScreenProps<'AppointmentSelfBookSlots'>) => {
  const dispatch = useDispatch();
  const { type, trainerID } = useWanted(params.appointmentId, params.editAppointmentId);
  const isTypeKnown = type !== undefined;
  const isLoading = useAppSelector(getAppointmentTypeLoading);
  const hasFailed = useAppSelector(({ appointments }) => Boolean(appointments.appointmentTypeReducer.error));
  const loadTypes = () => trainerID && dispatch(getAvailabilityAppointmentTypeList(trainerID));

  // Load the appointment types if they are missing, because after a restart the app can reopen this screen without them.
  useEffect(() => {
    if (!isTypeKnown && trainerID) dispatch(getAvailabilityAppointmentTypeList(trainerID));
  }, [dispatch, isTypeKnown, trainerID]);
  useEffect(() => {
    dispatch(fetchCreditList());
  }, [dispatch]);

  return (
    <View style={styles.screen}>
      <HideTalkingHead />
      <SelectSlotHeader headerTitle={type?.name} subTitle={type && texts.duration(type.duration)} />
      <Foot style={styles.content}>
        {type ? (
          <Slots {...params} type={type} />
        ) : (
          <NoContent
            onRetry={loadTypes}
            status={isLoading ? Status.Loading : hasFailed ? Status.Error : Status.Success}
          />
        )}
      </Foot>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { flex: 1, ...column },
  trainer: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
});
