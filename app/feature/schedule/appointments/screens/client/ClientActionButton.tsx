/*
 * Picks at most one button for the foot of an appointment. A video call gets the join button
 * whoever the user is. Otherwise a client of a club's appointment can check in or take the
 * check-in back, depending on the store, and other users see nothing. A press only dispatches an
 * action, so the button changes once the store does.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { TalkingHeadPosition } from '@/feature/community/chatHead/components/TalkingHeadPosition';
import { cancelCheckInClass, markAppointmentAsAttended } from '@/feature/schedule/appointments/actions';
import { JoinButton } from '@/feature/schedule/appointments/components/attendees/JoinButton';
import { isVideoCall, isXolAppointment } from '@/feature/schedule/appointments/rules';
import { isAllowToCheckIn, isUserCheckedIn } from '@/feature/schedule/appointments/selectors';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

const { appointmentTexts, appt } = strings;

/** The button to join the video call or to check in. */
export const ClientActionButton = ({ appointment }: { appointment: Appointment }) => {
  const { id } = appointment;
  const dispatch = useDispatch();
  const isClient = useAppSelector(User.isClient);
  const ownID = useAppSelector((state) => User.id(state, true));
  // Both answers are looked up in the store by id, not read from the appointment prop.
  const isCheckedIn = useAppSelector((state) => isUserCheckedIn(state, id));
  const canCheckIn = useAppSelector((state) => isAllowToCheckIn(state, id));

  // A plain function and not a component, because the result is tested for null below. The element
  // of a component that renders nothing would still be truthy and leave an empty bar.
  const drawButton = () => {
    if (isVideoCall(appointment)) return <JoinButton appointment={appointment} />;
    // Clients can check in only to a club's appointments. In the business's own appointments, trainers mark the attendance.
    if (!isClient || !isXolAppointment(appointment)) return null;
    // Tested before the permission to check in, so a client who is already checked in gets the
    // cancel button even if both are true.
    if (isCheckedIn) {
      return (
        <PrimaryButton
          buttonStyle={styles.button}
          onPress={() => dispatch(cancelCheckInClass(id))}
          text={appt.cancelCheckIn}
        />
      );
    }
    return canCheckIn ? (
      <PrimaryButton
        buttonStyle={styles.button}
        onPress={() => dispatch(markAppointmentAsAttended(ownID, id))}
        text={appointmentTexts.xolPhysicalAttendance.markAppointmeAsAttended}
      />
    ) : null;
  };
  const button = drawButton();
  return (
    button && (
      <View style={styles.bar}>
        {button}
        <TalkingHeadPosition padding={16} />
      </View>
    )
  );
};

const styles = StyleSheet.create({
  bar: { width: '100%', maxWidth: 420, alignSelf: 'center' },
  button: { height: 48, margin: 16 },
});
