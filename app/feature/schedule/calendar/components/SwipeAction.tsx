import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { gray7, white } = colorTable.colors;

type Props = {
  text: string;
  /** The title of the row. It is part of the button's label, because each row has the same buttons. */
  title: string;
  icon: ImageSourcePropType;
  color: string;
  disabled?: boolean;
  onPress: () => void;
};

/** A labelled button behind a row. */
export const SwipeAction = ({ text, title, icon, color, disabled, onPress }: Props) => (
  <Touchable
    accessibilityLabel={`${text} ${title}`}
    disabled={disabled}
    onPress={onPress}
    style={[styles.action, { backgroundColor: disabled ? gray7 : color }]}
  >
    <Image resizeMode="contain" source={icon} style={styles.icon} />
    <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
  </Touchable>
);

const styles = StyleSheet.create({
  action: { width: 84, alignItems: 'center', justifyContent: 'center', gap: 4 },
  icon: { width: 22, height: 22, tintColor: white },
  text: { fontSize: 13, color: white },
});
