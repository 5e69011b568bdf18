import { type ReactNode, useEffect, useState } from 'react';
import { Dimensions, Keyboard, StyleSheet, View } from 'react-native';
import { system } from '@/platform/system/system';
import { MeasuredView } from '@/ui/inputs/keyboard/MeasuredView';

type Props = { children?: ReactNode };

const IOSContainer = ({ children }: Props) => {
  /** Of the window, between the container's end and its own. */
  const [rest, setRest] = useState(0);
  const [keyboard, setKeyboard] = useState(0);

  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardWillShow', ({ endCoordinates }) => setKeyboard(endCoordinates.height)),
      Keyboard.addListener('keyboardWillHide', () => setKeyboard(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  return (
    <MeasuredView
      onMeasure={({ pageY, height }) => {
        const window = Dimensions.get('window');
        // A screen that slides up lies one window lower until it stands. Its keyboard may be up before.
        setRest(window.height - (pageY % window.height) - height);
      }}
      style={[styles.fill, { paddingBottom: Math.max(keyboard - rest, 0) }]}
    >
      {children}
    </MeasuredView>
  );
};

/** Keeps a screen’s content above the keyboard on iOS. On Android the whole window makes the room. */
export const KeyboardAvoidingContainer = ({ children }: Props) =>
  system.isIOS ? <IOSContainer>{children}</IOSContainer> : <View style={styles.fill}>{children}</View>;

const styles = StyleSheet.create({ fill: { flex: 1 } });
