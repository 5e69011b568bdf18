import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { shareMessengerAppointment } from '@/feature/community/messenger/actions/sending';
import type { ExternalAppointmentInfo } from '@/feature/community/messenger/types';
import { useClubAppointments } from '@/feature/schedule/appointments/components/booking/useClubAppointments';
import { useClubFilter } from '@/feature/schedule/appointments/components/booking/useClubFilter';
import { type Shareable, ShareForm } from '@/feature/schedule/appointments/screens/share/ShareForm';
import { OptionRow } from '@/ui/list/OptionRow';

const texts = strings.appointmentTexts.xolAppointmentShare;

const LocationRow = () => {
  const { club, chooseClub } = useClubFilter();
  return <OptionRow onPress={chooseClub} title={texts.location} value={club?.locationName ?? texts.select} />;
};

/** Shares a club's appointment type at one level, so that members can book it with the sender. */
export const XolAppointmentShare = ({ route: { params } }: ScreenProps<'XolAppointmentShare'>) => {
  const dispatch = useDispatch();
  const ownID = useAppSelector((state) => User.id(state, true));
  const { appointments, externalApplicationID, isLoading, hasFailed, load } = useClubAppointments();
  const types = appointments.flatMap((type): Shareable<ExternalAppointmentInfo>[] => {
    const { externalAppointmentTypeID, eventLevelID, eventLevelName, name, duration, isFree, isVideoCall } = type;
    const trainer = type.trainers.find(({ trainerID }) => trainerID === ownID);
    // Leave out a type that the sender doesn't offer.
    if (!trainer) return [];
    return [
      {
        key: `${externalAppointmentTypeID}/${eventLevelID}`,
        label: eventLevelName ? `${name} (${eventLevelName})` : name,
        isPaid: !isFree,
        isVirtual: isVideoCall,
        value: {
          externalAppointmentTypeID,
          externalApplicationID,
          eventLevelID,
          externalTrainerID: trainer.externalTrainerID,
          detail: { name, duration, isVirtual: isVideoCall, isActive: true },
        },
      },
    ];
  });
  return (
    <ShareForm
      {...params}
      hasFailed={hasFailed}
      isLoading={isLoading}
      load={load}
      onSend={(info, text) => dispatch(shareMessengerAppointment(params.threadID, undefined, text, info))}
      title={texts.title}
      types={types}
    >
      <LocationRow />
    </ShareForm>
  );
};
