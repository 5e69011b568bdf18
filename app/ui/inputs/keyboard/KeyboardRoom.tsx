import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardEvents, KeyboardProvider } from 'react-native-keyboard-controller';
import { system } from '@/platform/system/system';
import { useIsInFront } from '@/ui/screen/windows';

type Props = { children: ReactNode };

/** Lets all windows observe the keyboard on Android. Mount it once, around the app. */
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
      // If a field gets the focus while its screen opens, `keyboardWillShow` may report a height of 0. So listen to
      // `keyboardDidShow`, too.
      KeyboardEvents.addListener('keyboardDidShow', take),
      KeyboardEvents.addListener('keyboardWillHide', giveBack),
      // `keyboardWillHide` is missing if the system closes the keyboard without an animation, for example to open a window of
      // its own.
      KeyboardEvents.addListener('keyboardDidHide', giveBack),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [isInFront]);
  return <View style={[styles.window, { paddingBottom }]}>{children}</View>;
};

/**
 * Makes the window smaller while the keyboard is open on Android. Otherwise the keyboard would cover the app. So screens need
 * no code for the keyboard on Android. On iOS each screen moves its own content.
 */
export const KeyboardRoom = ({ children }: Props) => (system.isAndroid ? <Room>{children}</Room> : children);

const styles = StyleSheet.create({ window: { flex: 1 } });
