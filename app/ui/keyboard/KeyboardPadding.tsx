import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, LayoutAnimation, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';

type Props = {
  children?: ReactNode;
  onChangeHeight?: (height: number) => void;
  /** Moves the content along with the keyboard. */
  animate?: boolean;
};

/** Leaves as much room below its content as the keyboard takes, on iOS. Android makes that room itself. */
export const KeyboardPadding = ({ children, onChangeHeight, animate }: Props) => {
  const [paddingBottom, setPaddingBottom] = useState(0);

  useEffect(() => {
    if (!system.isIOS) return;
    const change = (height: number) => {
      if (animate) LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      setPaddingBottom(height);
      onChangeHeight?.(height);
    };
    const listeners = [
      Keyboard.addListener('keyboardWillShow', ({ endCoordinates }) => change(endCoordinates.height)),
      Keyboard.addListener('keyboardWillHide', () => change(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [animate, onChangeHeight]);

  return (
    <View style={styles.page}>
      <View style={[styles.content, { paddingBottom }]}>{children}</View>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { flex: 1 },
});
