import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { roundNutritionNum } from '@/common/units/units';
import { Slider } from '@/ui/slider/Slider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  label: string;
  grams: number | null;
  percent: number | null;
  onChange: (percent: number) => void;
  disabled?: boolean;
};

/** A slider for the share of the calories that one macro provides. */
export const MacroSlider = ({ label, grams, percent, onChange, disabled = false }: Props) => {
  const share = roundNutritionNum(percent ?? 0);
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <AnimatedLabel style={styles.text}>{`${label} ${roundNutritionNum(grams ?? 0)}g`}</AnimatedLabel>
        <AnimatedLabel style={styles.text}>{`${share}%`}</AnimatedLabel>
      </View>
      <Slider
        accessibilityLabel={label}
        accessible
        disabled={disabled}
        maximumValue={100}
        minimumValue={0}
        onValueChange={(value) => value !== share && onChange(value)}
        step={1}
        value={share}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: 10, paddingHorizontal: 16, paddingVertical: 14, backgroundColor: colorTable.colors.white },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  text: { fontSize: 17, color: colorTable.colors.dark },
});
