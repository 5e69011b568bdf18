import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardEvents, KeyboardProvider } from 'react-native-keyboard-controller';
import { system } from '@/platform/system/system';
import { useIsInFront } from '@/ui/screen/windows';

type Props = { children: ReactNode };

/** Hears of the keyboard for all windows. Mounted once, around the app. */
export const KeyboardHost = ({ children }: Props) =>
  system.isAndroid ? <KeyboardProvider>{children}</KeyboardProvider> : children;

const Room = ({ children }: Props) => {
  const [paddingBottom, setPaddingBottom] = useState(0);
  const isInFront = useIsInFront();
  useEffect(() => {
    const take = ({ height }: { height: number }) => {
      if (isInFront()) setPaddingBottom(height);
    };
    const giveBack = () => setPaddingBottom(0);
    const listeners = [
      KeyboardEvents.addListener('keyboardWillShow', take),
      // A field that takes the focus while its screen opens can be told 0 before.
      KeyboardEvents.addListener('keyboardDidShow', take),
      KeyboardEvents.addListener('keyboardWillHide', giveBack),
      // What the system closes at once, as for its own windows, is told only afterwards.
      KeyboardEvents.addListener('keyboardDidHide', giveBack),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [isInFront]);
  return <View style={[styles.window, { paddingBottom }]}>{children}</View>;
};

/**
 * Android draws apps behind its keyboard. So the window that has the keyboard gives up that part of its height, and no
 * screen has to care. On iOS each screen moves what is to stay in sight.
 */
export const KeyboardRoom = ({ children }: Props) => (system.isAndroid ? <Room>{children}</Room> : children);

const styles = StyleSheet.create({ window: { flex: 1 } });
