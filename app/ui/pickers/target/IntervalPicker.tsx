import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { ValuePickerContainer } from '@/ui/pickers/target/ValuePickerContainer';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The times to select from, in seconds. Each row shows two of them. */
const TIMES = [
  [5, 60],
  [10, 90],
  [15, 120],
  [20, 180],
  [25, 240],
  [30, 300],
  [35, 600],
  [40, 900],
  [45, 1200],
  [50, 1500],
  [55, 1800],
];
const toLabel = (seconds: number) => (seconds < 120 ? `${seconds} s` : `${seconds / 60} m`);

const Cell = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.cell}>
    <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
  </Touchable>
);

type Props = { visible: boolean; onClose: () => void } & (
  | { rest?: false; onApply: (picked: { intervalTime: number }) => void }
  /** `null` means no rest. */
  | { rest: true; onApply: (picked: { restTime: number | null }) => void }
);

/** Lets the user select a time. A press applies it at once. */
export const IntervalPicker = ({ visible, onClose, ...picker }: Props) => {
  const apply = (seconds: number) =>
    picker.rest ? picker.onApply({ restTime: seconds }) : picker.onApply({ intervalTime: seconds });
  return (
    <ValuePickerContainer onClose={onClose} visible={visible}>
      <View style={styles.grid}>
        {TIMES.map((row) => (
          <View key={row[0]} style={styles.row}>
            {row.map((seconds) => (
              <Cell key={seconds} onPress={() => apply(seconds)} text={toLabel(seconds)} />
            ))}
          </View>
        ))}
        {picker.rest && <Cell onPress={() => picker.onApply({ restTime: null })} text={strings.cardio.none} />}
      </View>
    </ValuePickerContainer>
  );
};

const styles = StyleSheet.create({
  grid: { alignSelf: 'center', width: '100%', maxWidth: 400, paddingBottom: 24, paddingHorizontal: 24 },
  row: { flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 52 },
  text: { color: colorTable.colors.white, fontSize: 22 },
});
