/*
 * Fills the dark appointment layout for a club. The footer holds the button to join or check in,
 * and the body lists the attendees followed by the buttons for changing the booking. Those buttons
 * take their handlers from the self-service hook and call them directly, without an action sheet
 * in between. The loading flag comes from the store by the appointment's id.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { parseColor } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ClientsList } from '@/feature/schedule/appointments/components/attendees/ClientsList';
import { useSelfService } from '@/feature/schedule/appointments/components/booking/useSelfService';
import { DarkAppointment } from '@/feature/schedule/appointments/components/details/DarkAppointment';
import { isClassEventCategory } from '@/feature/schedule/appointments/rules';
import { ClientActionButton } from '@/feature/schedule/appointments/screens/client/ClientActionButton';
import { isAppointmentLoading } from '@/feature/schedule/appointments/selectors';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { ButtonStyles } from '@/ui/buttons/reimagine/filled/buttonStyles';
import { OutlinedButton } from '@/ui/buttons/reimagine/filled/OutlinedButton';
import { getButtonPrimaryBackgroundColor } from '@/ui/navbar/themeColorGetters';

const { appointmentStrings, appointmentTexts } = strings;
const { cancelAppointment, cancelClassBooking } = appointmentTexts.cancelBooking;

/** The buttons with which the member cancels or moves the appointment. */
const Changes = ({ appointment }: { appointment: Appointment }) => {
  const selfService = useSelfService(appointment);
  const color = parseColor(getButtonPrimaryBackgroundColor(useTheme()), colorTable.colors.lightBlue);
  // Returning null also drops the wrapping view, whose top margin of 24 would otherwise leave a
  // gap. The check stands below the hooks, since they must run in every render.
  if (!selfService) return null;
  const { cancel, reschedule } = selfService;
  // The control colour is the same in both states, so a press does not change it. The theme's
  // primary colour is used for the border too.
  const style = { idle: { borderWidth: 1, borderColor: color, controlColor: color }, pressed: { controlColor: color } };
  // Keeps the two buttons alike; they differ only in text and handler.
  const drawButton = (text: string, onPress: () => void) => (
    <OutlinedButton buttonStyle={style} onPress={onPress} size={ButtonStyles.Sizes.ExtraLarge}>
      {text}
    </OutlinedButton>
  );
  // Rescheduling is optional, while cancelling is offered whenever self-service exists. A class
  // without a reschedule handler, for example, shows one button with the text for cancelling a
  // class.
  return (
    <View style={styles.changes}>
      {reschedule && drawButton(appointmentStrings.rescheduleBooking, reschedule)}
      {drawButton(isClassEventCategory(appointment) ? cancelClassBooking : cancelAppointment, cancel)}
    </View>
  );
};

/** An appointment or a class of a club, in the redesigned look. Also lists the attendees and shows the member's options. */
export const ClubAppointment = ({ appointment }: { appointment: Appointment }) => (
  <DarkAppointment
    appointment={appointment}
    footer={<ClientActionButton appointment={appointment} />}
    isBusy={useAppSelector(isAppointmentLoading(appointment.id))}
  >
    <View style={styles.clients}>
      <ClientsList appointment={appointment} />
    </View>
    <Changes appointment={appointment} />
  </DarkAppointment>
);

/**
 * The gap of 12 applies between the two change buttons and has no effect when there is only one.
 */
const styles = StyleSheet.create({
  // Removes the horizontal padding of the screen, because the rows have their own.
  clients: { marginTop: 24, marginHorizontal: -16 },
  changes: { gap: 12, marginTop: 24 },
});
