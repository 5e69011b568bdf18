import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  name: string;
  /** In minutes. */
  duration: number;
  level?: string;
  isVirtual?: boolean;
};

/** For example "Master trainer, 60 minutes". */
export const describeAppointment = (duration: number, level?: string) =>
  [level, strings.appointmentSelfBooking.duration(duration)].filter(Boolean).join(', ');

/** The appointment type that the user is booking. */
export const AvailabilityAppointmentItem = ({ name, duration, level, isVirtual = false }: Props) => (
  <View style={styles.summary}>
    <AnimatedLabel style={styles.name}>{name}</AnimatedLabel>
    <View style={styles.details}>
      {isVirtual && <Image source={addMenuImages.videoCall} style={styles.videoCall} />}
      <AnimatedLabel style={styles.detail}>{describeAppointment(duration, level)}</AnimatedLabel>
    </View>
  </View>
);

const { gray18, white } = colorTable.colors;

const styles = StyleSheet.create({
  summary: { alignItems: 'center', paddingTop: 8, paddingBottom: 16, paddingHorizontal: 24 },
  name: { color: white, fontSize: 28, fontWeight: '600', textAlign: 'center' },
  details: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
  detail: { color: gray18, fontSize: 16 },
  videoCall: { width: 20, height: 20, tintColor: gray18 },
});
