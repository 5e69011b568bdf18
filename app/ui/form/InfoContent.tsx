/*
 * Shows a value whose colour follows `type` and which becomes pressable through `editable`. The
 * two are independent, so a caller that wants a working link has to set both.
 */
import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const Type = { Enable: 'enable', Disable: 'disable', HyperLink: 'hyperLink' } as const;

type Props = {
  type?: (typeof Type)[keyof typeof Type];
  /** Lets the user press the value. Without this, even a value that looks like a link ignores presses. */
  editable?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  children?: ReactNode;
};

/** A value on one line. */
export const InfoContent = ({ type = Type.Enable, editable, onPress, children }: Props) => {
  // The colours are all worked out on each render, so `useTheme` runs whatever the type is.
  // Calling the hook for `hyperLink` only would change the order of hooks when `type` changes.
  const colors = {
    enable: colorTable.colors.dark,
    disable: colorTable.colors.grayAluminium,
    hyperLink: getButtonLinkTextColor(useTheme()),
  };
  const value = (
    <AnimatedLabel numberOfLines={1} style={[styles.value, { color: colors[type] }]}>
      {children}
    </AnimatedLabel>
  );
  if (!editable) return value;
  return (
    <Touchable onPress={onPress} style={styles.touchable}>
      {value}
    </Touchable>
  );
};
InfoContent.Type = Type;

/**
 * Both the text and its touchable may shrink, so a long value is cut off within its row, pressable
 * or not.
 */
const styles = StyleSheet.create({
  value: { flexShrink: 1, fontSize: 16, fontWeight: 'normal' },
  touchable: { flexShrink: 1 },
});
