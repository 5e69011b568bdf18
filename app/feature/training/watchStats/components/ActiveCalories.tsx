import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { shadow } from '@/feature/training/watchStats/components/shadow';
import Label from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';

type Props = { activeCalories?: number; lightMode?: boolean; withShadow?: boolean };

const { active, calories } = strings.workoutWatch;

/** Shows the active calories of the workout, without the calories that the body uses at rest. */
export const ActiveCalories = ({ activeCalories, lightMode = false, withShadow = false }: Props) => (
  <View style={styles.column}>
    <Label style={[styles.label, !lightMode && styles.labelOnDark, withShadow && shadow]}>
      {`${active} ${calories}`.toUpperCase()}
    </Label>
    <NumericLabel style={[styles.value, !lightMode && styles.valueOnDark, withShadow && shadow]}>
      {Math.round(activeCalories ?? 0)}
    </NumericLabel>
  </View>
);

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  label: { fontSize: 13, fontWeight: 'bold', textAlign: 'center', color: gray3 },
  labelOnDark: { color: white },
  value: { fontSize: 25, fontWeight: 'bold', fontVariant: ['tabular-nums'], color: dark },
  valueOnDark: { color: white },
});
