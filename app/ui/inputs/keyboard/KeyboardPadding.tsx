import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Keyboard, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';
import { heightInSight } from '@/ui/inputs/keyboard/heightInSight';
import { animate as animateValue } from '@/ui/kit/motion/animate';

type Props = {
  children?: ReactNode;
  onChangeHeight?: (height: number) => void;
  /** Moves the content together with the keyboard. */
  animate?: boolean;
};

/** Leaves room for the keyboard below the content on iOS. On Android the whole window becomes smaller. */
export const KeyboardPadding = ({ children, onChangeHeight, animate }: Props) => {
  const [paddingBottom] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (!system.isIOS) return;
    const change = (toValue: number) => {
      const duration = animate ? 250 : 0;
      animateValue(paddingBottom, { toValue, duration, useNativeDriver: false }).start();
      onChangeHeight?.(toValue);
    };
    const listeners = [
      Keyboard.addListener('keyboardWillShow', ({ endCoordinates }) => change(heightInSight(endCoordinates))),
      Keyboard.addListener('keyboardWillHide', () => change(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [animate, onChangeHeight, paddingBottom]);

  return (
    <View style={styles.page}>
      <Animated.View style={[styles.content, { paddingBottom }]}>{children}</Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { flex: 1 },
});
