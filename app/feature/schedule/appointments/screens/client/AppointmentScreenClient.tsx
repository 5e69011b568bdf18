import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getAppointmentTypeText } from '@/feature/schedule/appointments/dates';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** An appointment as clients see it, and a class of the club as everyone does. */
export const AppointmentScreenClient = ({ appointment }: { appointment: Appointment }) => (
  <View style={styles.screen}>
    <Header headerLeft={<CloseButton />} headerTitle={strings.thingsToDo.appointment} />
    <AnimatedLabel style={styles.text}>{appointment.appointmentType?.name}</AnimatedLabel>
    <AnimatedLabel style={styles.text}>{getAppointmentTypeText(appointment)}</AnimatedLabel>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  text: { padding: 16, fontSize: 17, color: colorTable.colors.dark },
});
