import { type ComponentProps, useState } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';

/** What dims while it is pressed, and a little while a mouse is over it. */
export const Touchable = ({ style, ...rest }: ComponentProps<typeof TouchableOpacity>) => {
  const [isHovered, setHovered] = useState(false);
  const hover = { onPointerEnter: () => setHovered(true), onPointerLeave: () => setHovered(false) };
  return (
    <TouchableOpacity
      accessibilityRole="button"
      {...hover}
      {...rest}
      style={[style, isHovered && !rest.disabled && styles.hovered]}
    />
  );
};

const styles = StyleSheet.create({ hovered: { opacity: 0.8 } });
