import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows at the bottom of the page until when the appointment can be cancelled. */
export const XolAppointmentItemCancelPolicy = ({ cancelPolicy }: { cancelPolicy: string }) => (
  <View style={styles.notice}>
    <AnimatedLabel style={styles.text}>{cancelPolicy}</AnimatedLabel>
  </View>
);

const { gray18, whiteDisabled } = colorTable.colors;

const styles = StyleSheet.create({
  notice: {
    paddingVertical: 16,
    paddingHorizontal: 24,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: whiteDisabled,
  },
  text: { color: gray18, fontSize: 14, textAlign: 'center' },
});
