import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getInternalEventCategory } from '@/feature/schedule/appointments/rules';
import type { Appointment, AppointmentToOpen } from '@/feature/schedule/appointments/types';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = Omit<AppointmentToOpen, 'id'> & {
  /** Nothing for a new one. */
  appointment?: Appointment;
  /** The choice of clients is open. */
  isPickingClients: boolean;
  setPickingClients: (isPicking: boolean) => void;
};

/** The trainer's view of an appointment, and the form for a new one. */
export const AppointmentScreen = ({ appointment, eventCategory }: Props) => (
  <View style={styles.screen}>
    <Header
      headerLeft={<CloseButton />}
      headerTitle={
        appointment
          ? strings.thingsToDo.appointment
          : strings.appointmentStrings.editor.newTitle[getInternalEventCategory(eventCategory)]
      }
    />
    <AnimatedLabel style={styles.text}>{appointment?.appointmentType?.name}</AnimatedLabel>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  text: { padding: 16, fontSize: 17, color: colorTable.colors.dark },
});
