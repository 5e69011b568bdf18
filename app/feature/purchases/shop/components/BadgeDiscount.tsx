import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A badge that shows the discount. */
export const BadgeDiscount = ({ text }: { text: string }) => {
  const theme = useTheme();
  const color = getMarkColor(theme, theme.buttons.link?.text?.color);
  return (
    <View style={[styles.pill, { borderColor: color }]}>
      <AnimatedLabel style={[styles.text, { color }]}>{text}</AnimatedLabel>
    </View>
  );
};

const styles = StyleSheet.create({
  pill: { paddingVertical: 2, paddingHorizontal: 10, borderWidth: 1, borderRadius: 14 },
  text: { fontSize: 13, lineHeight: 18, fontWeight: 'bold' },
});
