import { StyleSheet, type ViewStyle } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = Pick<
  ViewStyle,
  | 'borderTopLeftRadius'
  | 'borderTopRightRadius'
  | 'borderBottomLeftRadius'
  | 'borderBottomRightRadius'
  | 'borderLeftWidth'
  | 'borderRightWidth'
> & { text?: string; onPress?: () => void; disabled?: boolean; selected?: boolean };

/** One segment of a switch in the header. */
export const Control = ({ text = '', onPress, disabled = false, selected = false, ...shape }: Props) => {
  const { appBar } = useTheme();
  const { color } = appBar.button.text;
  const [ground, ink] = selected ? [color, appBar.backgroundColor] : [appBar.backgroundColor, color];
  return (
    <Touchable
      accessibilityRole="button"
      aria-selected={selected}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.segment,
        { borderLeftWidth: 0, borderRightWidth: 0 },
        shape,
        { backgroundColor: ground, borderColor: color },
      ]}
    >
      <AnimatedLabel style={[styles.text, { color: ink }]}>{text}</AnimatedLabel>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  segment: { minWidth: 60, paddingHorizontal: 12, paddingVertical: 5, borderTopWidth: 1, borderBottomWidth: 1 },
  text: { fontSize: 14, fontWeight: '500', textAlign: 'center' },
});
