import { StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Corners = Pick<
  ViewStyle,
  'borderTopLeftRadius' | 'borderBottomLeftRadius' | 'borderTopRightRadius' | 'borderBottomRightRadius'
>;
type Props = Corners &
  Pick<ViewStyle, 'borderWidth' | 'borderLeftWidth' | 'borderRightWidth' | 'borderColor' | 'minWidth' | 'maxWidth'> & {
    text: string;
    btnColor: string;
    textColor: string;
    fontSize?: number;
    isSelected?: boolean;
    disabled?: boolean;
    onPress: () => void;
  };

/** One segment of a `TabbedBar`. */
export const Control = ({
  text,
  btnColor,
  textColor,
  fontSize = 16,
  isSelected,
  disabled = false,
  onPress,
  minWidth = '50%',
  ...look
}: Props) => (
  <Touchable
    accessibilityRole="tab"
    aria-selected={isSelected}
    disabled={disabled}
    onPress={onPress}
    style={[styles.segment, { minWidth, backgroundColor: btnColor }, look]}
  >
    <AnimatedLabel style={{ fontSize, color: textColor }}>{text}</AnimatedLabel>
  </Touchable>
);

const styles = StyleSheet.create({ segment: { height: '100%', alignItems: 'center', justifyContent: 'center' } });
