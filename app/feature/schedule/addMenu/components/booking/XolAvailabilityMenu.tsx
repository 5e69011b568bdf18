import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { submenuOpen } from '@/feature/schedule/addMenu/actions';
import { AvailabilityAppointmentItem } from '@/feature/schedule/addMenu/components/booking/AvailabilityAppointmentItem';
import { NotAvailable } from '@/feature/schedule/addMenu/components/booking/NotAvailable';
import { TimeSlots } from '@/feature/schedule/addMenu/components/booking/TimeSlots';
import { TrainerInfo } from '@/feature/schedule/addMenu/components/booking/TrainerInfo';
import { useClubConfirm } from '@/feature/schedule/addMenu/components/booking/useClubConfirm';
import { XolAppointmentItemCancelPolicy } from '@/feature/schedule/addMenu/components/booking/XolAppointmentItemCancelPolicy';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { type AvailabilityData, isAppointmentAvailabilityPickerData } from '@/feature/schedule/addMenu/pageData';
import { menuDates, shownPage } from '@/feature/schedule/addMenu/selectors';
import { APPOINTMENT_AVAILABILITY_PICKER_MODE, MENU_TYPE, type MenuPageProps } from '@/feature/schedule/addMenu/types';
import { xolGetAppointmentAvailableTime } from '@/feature/schedule/appointments/actions';
import { buildXolCancelString } from '@/feature/schedule/appointments/components/booking/cancelPolicy';
import { buildTrainerKey, findTrainer } from '@/feature/schedule/appointments/components/booking/clubTrainer';
import { TermsAndConditions } from '@/feature/schedule/appointments/components/booking/TermsAndConditions';
import { useClubAppointments } from '@/feature/schedule/appointments/components/booking/useClubAppointments';
import { getAssociatedAppointment } from '@/feature/schedule/appointments/selectors';
import type { AssociatedAppointment, ClubTrainer } from '@/feature/schedule/appointments/types';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Returns the trainer to book. If the member moves an existing appointment, its trainer stays the same. */
const useTrainer = (data: AvailabilityData, externalApplicationID?: string, type?: AssociatedAppointment) => {
  const { appointmentTypeID, levelID, mode, initTrainerID, initTrainerName = '' } = data;
  const chosen = useAppSelector(
    ({ appointments }) => appointments.associatedAppointmentReducer.selectedTrainerForAppointment,
  );
  if (mode === APPOINTMENT_AVAILABILITY_PICKER_MODE.RESCHEDULE_EXISTING && initTrainerID) {
    const booked: ClubTrainer = { trainerID: 0, externalTrainerID: initTrainerID, name: initTrainerName };
    return type?.trainers.find(({ externalTrainerID }) => externalTrainerID === initTrainerID) ?? booked;
  }
  return type && findTrainer(type, chosen, buildTrainerKey(externalApplicationID, appointmentTypeID, levelID));
};

type TimesProps = { data: AvailabilityData; club: string; trainer: ClubTrainer; type?: AssociatedAppointment };

const FreeTimes = ({ data, club, trainer, type }: TimesProps) => {
  const dispatch = useDispatch();
  const [date] = useAppSelector(menuDates);
  const userID = useAppSelector(User.id);
  const { startTimes, isLoading, errorCode } = useAppSelector(
    ({ appointments }) => appointments.appointmentAvailabilityReducer,
  );
  const confirm = useClubConfirm(data, type, trainer);
  const load = () => {
    const request = {
      appointmentTypeExternalID: data.appointmentTypeID,
      levelID: data.levelID,
      externalApplicationID: club,
      userID,
      trainerExternalID: trainer.externalTrainerID,
    };
    dispatch(xolGetAppointmentAvailableTime(request, date));
  };
  const drawNote = (isTimeSelected: boolean) => {
    const { termsAndConditions, timeBeforeEventToAllowCancelationValue: value } = type ?? {};
    const unit = type?.timeBeforeEventToAllowCancelationUnit;
    if (isTimeSelected) return termsAndConditions ? <TermsAndConditions terms={termsAndConditions} /> : null;
    return value && unit ? <XolAppointmentItemCancelPolicy cancelPolicy={buildXolCancelString(value, unit)} /> : null;
  };
  return (
    <TimeSlots
      confirm={confirm}
      drawNote={drawNote}
      errorCode={errorCode}
      isLoading={isLoading}
      key={`${date} ${club} ${trainer.externalTrainerID}`}
      load={load}
      times={startTimes}
    />
  );
};

const Availability = ({ data }: { data: AvailabilityData }) => {
  const { appointmentTypeID, levelID, mode } = data;
  const dispatch = useDispatch();
  const { externalApplicationID, isLoading, hasFailed, load } = useClubAppointments();
  const type = useAppSelector(getAssociatedAppointment(appointmentTypeID, levelID));
  const isGuest = useAppSelector(User.isProspectUser);
  const trainer = useTrainer(data, externalApplicationID, type);
  const isNew = mode === APPOINTMENT_AVAILABILITY_PICKER_MODE.NEW_SELF_BOOK;

  if (isGuest && type && !type.isFree) return <NotAvailable />;
  const drawTimes = () => {
    if (externalApplicationID && trainer) {
      return <FreeTimes club={externalApplicationID} data={data} trainer={trainer} type={type} />;
    }
    if (isLoading && !type) return <ProgressLayoutOverlay refreshing />;
    if (hasFailed && !type) return <NullScreen onRetry={load} type="somethingWentWrong" useDarkMode />;
    return <NullScreen type="noSelectedTrainer" useDarkMode />;
  };
  return (
    <>
      {type && (
        <AvailabilityAppointmentItem
          duration={type.duration}
          isVirtual={type.isVideoCall}
          level={levelID && type.eventLevelName}
          name={type.name}
        />
      )}
      <TrainerInfo
        onPress={() => dispatch(submenuOpen(MENU_TYPE.TRAINER_PICKER, { appointmentTypeID, levelID }))}
        profileIconUrl={trainer?.profileIconUrl}
        selectable={isNew && type !== undefined && type.trainers.length > 1}
        trainerName={trainer?.name ?? strings.addMenu.trainerPickerPrompt}
      />
      {drawTimes()}
    </>
  );
};

/** Books a free time of one of the club's trainers, or moves an existing appointment to a free time. */
export const XolAvailabilityMenu = ({ menuLayout }: MenuPageProps) => {
  const data = useAppSelector(shownPage)?.data;
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      {isAppointmentAvailabilityPickerData(data) && <Availability data={data} />}
    </SubMenuAnimatedContainer>
  );
};
