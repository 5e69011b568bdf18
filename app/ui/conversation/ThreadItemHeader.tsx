import { StyleSheet, View } from 'react-native';
import { getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  name: string;
  /** In UTC. */
  sentTime: string;
};

export const ThreadItemHeader = ({ name, sentTime }: Props) => (
  <View style={styles.row}>
    <AnimatedLabel numberOfLines={1} style={styles.name}>
      {name}
    </AnimatedLabel>
    <AnimatedLabel style={styles.time}>{getFormatTimeOnly(sentTime, true)}</AnimatedLabel>
  </View>
);

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  name: { flex: 1, marginRight: 12, fontSize: 15, fontWeight: 'bold', color: dark },
  time: { fontSize: 12, color: gray3 },
});
