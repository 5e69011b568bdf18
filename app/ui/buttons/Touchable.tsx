import { type ComponentProps, useState } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { ariaState } from '@/ui/buttons/ariaState';

type Props = ComponentProps<typeof TouchableOpacity>;

/** A button that dims while it is pressed, and slightly while the mouse is over it. */
export const Touchable = ({ accessibilityRole = 'button', style, ...rest }: Props) => {
  const [isHovered, setHovered] = useState(false);
  // Browsers support `aria-selected` on a tab but not on a button. So a selected button gets `aria-pressed`.
  const isButton = (rest.role ?? accessibilityRole) === 'button';
  const isSelected = rest['aria-selected'] ?? rest.accessibilityState?.selected;
  const hover = { onPointerEnter: () => setHovered(true), onPointerLeave: () => setHovered(false) };
  return (
    <TouchableOpacity
      accessibilityRole={accessibilityRole}
      {...ariaState(rest.accessibilityState)}
      {...hover}
      {...rest}
      aria-pressed={isButton ? isSelected : undefined}
      style={[style, isHovered && !rest.disabled && styles.hovered]}
    />
  );
};

const styles = StyleSheet.create({ hovered: { opacity: 0.8 } });
