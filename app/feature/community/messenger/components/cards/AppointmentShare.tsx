import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { CardMessage } from '@/feature/community/messenger/components/cards/CardMessage';
import { CardNotice } from '@/feature/community/messenger/components/cards/CardNotice';
import { MessageButton } from '@/feature/community/messenger/components/cards/MessageButton';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { getAppointmentInfo, getMessageSender } from '@/feature/community/messenger/selectors/cards';
import { getMessageById } from '@/feature/community/messenger/selectors/messages';
import type { AppointmentInfo, ExternalAppointmentInfo, MessageId } from '@/feature/community/messenger/types';
import { submenuOpen } from '@/feature/schedule/addMenu/actions';
import { APPOINTMENT_AVAILABILITY_PICKER_MODE, MENU_TYPE } from '@/feature/schedule/addMenu/types';
import { openAvailabilityPicker, setTrainerForAppointmentType } from '@/feature/schedule/appointments/actions';
import { buildTrainerKey } from '@/feature/schedule/appointments/components/booking/clubTrainer';
import { fetchConnectedLocations, selectLocationAction } from '@/feature/schedule/classes/actions';
import { connectedLocations } from '@/feature/schedule/classes/selectors';
import { TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { messengerImages } from '@/ui/video/images';

const texts = strings.messengerTile;

type Props = { messageId: MessageId; book: () => void; detail?: AppointmentInfo['detail'] };

const AppointmentItem = ({ messageId, book, detail = {} }: Props) => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  const { name, duration = 0, isVirtual, isActive } = detail;
  if (!isActive) return <CardNotice messageId={messageId} text={texts.appointmentNotAvailable} />;
  const press = () => {
    if (isTrainer) {
      dispatch(showInfo('', texts.clientOnlyWarning));
      return;
    }
    book();
    dispatch(qlUsageThrowEvent(EVENT_ACTION.PM_MSG_UPSELL_CLICK));
  };
  return (
    <>
      <MessagePressable id={messageId}>
        <View style={styles.card}>
          <Image source={messengerImages.appointmentShare} style={styles.icon} />
          <View style={styles.texts}>
            <AnimatedLabel numberOfLines={1} style={styles.name}>
              {name}
            </AnimatedLabel>
            <AnimatedLabel style={styles.length}>{texts.appointmentLength(duration, isVirtual)}</AnimatedLabel>
          </View>
        </View>
      </MessagePressable>
      <MessageButton onPress={press} text={texts.bookNow} />
    </>
  );
};

const mode = APPOINTMENT_AVAILABILITY_PICKER_MODE.NEW_SELF_BOOK;

/** Opens the free times of the trainer who has shared the appointment. */
const useBook = (messageId: MessageId) => {
  const dispatch = useDispatch();
  const trainer = useAppSelector(getMessageSender(messageId));
  const clubs = useAppSelector(connectedLocations);
  const trainerName = [trainer?.firstName, trainer?.lastName].filter(Boolean).join(' ');
  return {
    book: ({ appointmentTypeID, detail }: AppointmentInfo) =>
      dispatch(
        openAvailabilityPicker({
          appointmentTypeID,
          mode,
          initTrainerID: trainer?.id,
          initTrainerName: trainerName,
          initTrainerProfileIconUrl: trainer?.profileIconUrl,
          isVirtual: detail?.isVirtual,
        }),
      ),
    bookInClub: (info: ExternalAppointmentInfo) => {
      const [club, type, level, externalTrainerID] = [
        info.externalApplicationID,
        info.externalAppointmentTypeID,
        info.eventLevelID,
        info.externalTrainerID,
      ].map((id) => String(id ?? ''));
      const location = clubs.find((one) => one.externalApplicationID === club);
      dispatch(selectLocationAction(location ?? { externalApplicationID: club, locationName: '' }));
      if (!location) dispatch(inPlace(fetchConnectedLocations()));
      if (trainer) {
        const chosen = { trainerID: trainer.id, externalTrainerID, name: trainerName };
        dispatch(setTrainerForAppointmentType(buildTrainerKey(club, type, level), chosen));
      }
      const data = { mode, appointmentTypeID: type, levelID: level };
      dispatch(submenuOpen(MENU_TYPE.XOL_APPOINTMENT_AVAILABILITY_PICKER, data));
    },
  };
};

/**
 * Shows a shared type of appointment, which clients can book from the thread. The appointment is in the app's own calendar or
 * in the booking system of a club.
 */
export const AppointmentShare = ({ id }: { id: MessageId }) => {
  const { appointmentInfo, externalAppointmentInfo: ofClub } = useAppSelector(getMessageById(id)) ?? {};
  const info = useAppSelector(getAppointmentInfo(appointmentInfo ?? 0));
  const { book, bookInClub } = useBook(id);
  return (
    <CardMessage id={id} testID={TEST_ID.MESSENGER.APPOINTMENT_SHARE}>
      {info && <AppointmentItem book={() => book(info)} detail={info.detail} messageId={id} />}
      {ofClub && <AppointmentItem book={() => bookInClub(ofClub)} detail={ofClub.detail} messageId={id} />}
    </CardMessage>
  );
};

const { dark, gray, lightGrayBorder1, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    padding: 12,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: lightGrayBorder1,
    backgroundColor: white,
  },
  icon: { width: 30, height: 30 },
  texts: { flex: 1 },
  name: { fontSize: 14, color: dark },
  length: { fontSize: 14, color: gray },
});
