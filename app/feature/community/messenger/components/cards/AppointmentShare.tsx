import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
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
import type { AppointmentInfo, MessageId } from '@/feature/community/messenger/types';
import { APPOINTMENT_AVAILABILITY_PICKER_MODE } from '@/feature/schedule/addMenu/types';
import { openAvailabilityPicker } from '@/feature/schedule/appointments/actions';
import { TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { messengerImages } from '@/ui/video/images';

const texts = strings.messengerTile;

type Props = { messageId: MessageId; info: AppointmentInfo };

/** Clients book with whoever has shared the appointment. */
const BookButton = ({ messageId, info: { appointmentTypeID, detail } }: Props) => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  const trainer = useAppSelector(getMessageSender(messageId));
  const book = () => {
    if (isTrainer) return dispatch(showInfo('', texts.clientOnlyWarning));
    dispatch(
      openAvailabilityPicker({
        appointmentTypeID,
        mode: APPOINTMENT_AVAILABILITY_PICKER_MODE.NEW_SELF_BOOK,
        initTrainerID: trainer?.id,
        initTrainerName: [trainer?.firstName, trainer?.lastName].filter(Boolean).join(' '),
        initTrainerProfileIconUrl: trainer?.profileIconUrl,
        isVirtual: detail?.isVirtual,
      }),
    );
    return dispatch(qlUsageThrowEvent(EVENT_ACTION.PM_MSG_UPSELL_CLICK));
  };
  return <MessageButton onPress={book} text={texts.bookNow} />;
};

const AppointmentItem = ({ messageId, info }: Props) => {
  const { name, duration = 0, isVirtual, isActive } = info.detail ?? {};
  if (!isActive) return <CardNotice messageId={messageId} text={texts.appointmentNotAvailable} />;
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
      <BookButton info={info} messageId={messageId} />
    </>
  );
};

/** A kind of appointment that clients can book from the thread. */
export const AppointmentShare = ({ id }: { id: MessageId }) => {
  const typeId = useAppSelector(getMessageById(id))?.appointmentInfo ?? 0;
  const info = useAppSelector(getAppointmentInfo(typeId));
  return (
    <CardMessage id={id} testID={TEST_ID.MESSENGER.APPOINTMENT_SHARE}>
      {info && <AppointmentItem info={info} messageId={id} />}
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
