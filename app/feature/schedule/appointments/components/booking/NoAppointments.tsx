import { StyleSheet, View } from 'react-native';
import { icons } from '@/common/theme/icons';
import { strings } from '@/core/strings/strings';
import { Icon } from '@/ui/images/icon/Icon';
import { H5 } from '@/ui/text/Typography';

/** Shown if the client can't book any appointment type. */
export const NoAppointments = () => (
  <View style={styles.empty}>
    <Icon icon={icons.qmFitness} size={48} />
    <H5>{strings.appointmentStrings.bookNextAppointment.noAppointmentsAvailable}</H5>
  </View>
);

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
});
