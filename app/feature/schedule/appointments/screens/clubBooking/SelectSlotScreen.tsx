import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { setTrainerForAppointmentType } from '@/feature/schedule/appointments/actions';
import { AppointmentSelfBookDateInput } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookDateInput';
import { AppointmentSelfBookListItem } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookListItem';
import { buildTrainerKey } from '@/feature/schedule/appointments/components/booking/clubTrainer';
import { NoAppointments } from '@/feature/schedule/appointments/components/booking/NoAppointments';
import { SelectSlotHeader } from '@/feature/schedule/appointments/components/booking/SelectSlotHeader';
import { useClubAppointments } from '@/feature/schedule/appointments/components/booking/useClubAppointments';
import { useClubFilter } from '@/feature/schedule/appointments/components/booking/useClubFilter';
import { Availability } from '@/feature/schedule/appointments/screens/clubBooking/Availability';
import { ClubButton } from '@/feature/schedule/appointments/screens/clubBooking/ClubButton';
import { SelectTrainer } from '@/feature/schedule/appointments/screens/clubBooking/SelectTrainer';
import { useWantedOfClub } from '@/feature/schedule/appointments/screens/clubBooking/useWantedOfClub';
import { getAppointmentSelfBookDate } from '@/feature/schedule/appointments/selectors';
import type { ClubTrainer } from '@/feature/schedule/appointments/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { NoContent } from '@/ui/loading/NoContent';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';
import { Foot } from '@/ui/screen/Foot';
import { column } from '@/ui/screen/screenSize';
import { Sp } from '@/ui/text/Typography';

const { appointmentTexts, appointmentStrings, nullScreen } = strings;
const texts = appointmentTexts.bookNextAppointment;

/** Shows the free times of a club's appointment type. The member books a new appointment or moves an existing one. */
export const SelectSlotScreen = ({ route: { params: slots } }: ScreenProps<'SelectSlotScreen'>) => {
  const { externalAppointmentTypeID, eventLevelID, editAppointmentID } = slots;
  const dispatch = useDispatch();
  const { isLoading, hasFailed, load } = useClubAppointments();
  const { club, chooseClub } = useClubFilter();
  const date = useAppSelector(getAppointmentSelfBookDate);
  const wanted = useWantedOfClub(slots);

  const drawContent = () => {
    if (!wanted) {
      const status = isLoading ? Status.Loading : hasFailed ? Status.Error : Status.Success;
      return <NoContent empty={<NoAppointments />} onRetry={load} status={status} />;
    }
    const { externalApplicationID, trainer, offer } = wanted;
    const trainers = offer?.trainers ?? [];
    const selectTrainer = (chosen: ClubTrainer) => {
      const key = buildTrainerKey(externalApplicationID, externalAppointmentTypeID, eventLevelID);
      dispatch(setTrainerForAppointmentType(key, chosen));
    };
    const hasChoice = trainers.length > 1;
    return (
      <>
        {(hasChoice || trainer) && (
          <AppointmentSelfBookListItem
            icon={icons.farUserTieHair}
            title={hasChoice ? texts.selectTrainer : appointmentStrings.bookNextAppointment.trainerInputTitle}
            vertical={hasChoice}
          >
            {hasChoice ? (
              <SelectTrainer onSelect={selectTrainer} selected={trainer} trainers={trainers} />
            ) : (
              <View style={styles.trainer}>
                <ProfilePicture profileIconUrl={trainer?.profileIconUrl} size={ProfilePicture.Size.Small} />
                <Sp numberOfLines={1} style={styles.name}>
                  {trainer?.name}
                </Sp>
              </View>
            )}
          </AppointmentSelfBookListItem>
        )}
        {trainer || !hasChoice ? (
          <Availability
            date={date}
            key={`${date} ${externalApplicationID} ${trainer?.externalTrainerID}`}
            slots={slots}
            trainer={trainer}
            wanted={wanted}
          />
        ) : (
          <TextNullScreen text={nullScreen.noSelectedTrainer.description} title={texts.selectATrainer} />
        )}
      </>
    );
  };
  return (
    <View style={styles.screen}>
      <HideTalkingHead />
      <SelectSlotHeader
        headerTitle={wanted?.name ?? texts.reskinTitle}
        subTitle={wanted && [wanted.level, texts.duration(wanted.duration)].filter(Boolean).join(', ')}
      />
      <Foot style={styles.content}>
        <AppointmentSelfBookDateInput />
        <AppointmentSelfBookListItem icon={icons.farLocationDot} title={texts.location}>
          {editAppointmentID ? (
            <Sp numberOfLines={1} style={styles.name}>
              {wanted?.locationName}
            </Sp>
          ) : (
            <ClubButton hideIcon onClubNamePress={chooseClub} selectedLocationName={club?.locationName} />
          )}
        </AppointmentSelfBookListItem>
        {drawContent()}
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
