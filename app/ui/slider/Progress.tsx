import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { OverlayTheme } from '@/common/theme/types';

type Props = {
  /** From 0 to 1. */
  progress: number;
  width: number;
  /** The theme with the business's colours. Without it the bar has the default colours. */
  theme?: OverlayTheme;
};

export const Progress = ({ progress, width, theme }: Props) => {
  const { barColor = colorTable.colors.lightBlue, backgroundColor = colorTable.colors.white1 } =
    theme?.progressBar ?? {};
  const done = Math.max(0, Math.min(1, progress));
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityValue={{ min: 0, max: 100, now: Math.round(done * 100) }}
      style={[styles.bar, { width, backgroundColor }]}
    >
      <View style={{ width: done * width, height: '100%', backgroundColor: barColor }} />
    </View>
  );
};

const styles = StyleSheet.create({ bar: { height: 10, borderRadius: 100, overflow: 'hidden' } });
