import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { system } from '@/platform/system/system';
import { MeasuredView } from '@/ui/inputs/keyboard/MeasuredView';

type Props = { children?: ReactNode };

const IOSContainer = ({ children }: Props) => {
  const [offset, setOffset] = useState(0);
  const [isAvoiding, setAvoiding] = useState(false);

  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardWillShow', () => setAvoiding(true)),
      Keyboard.addListener('keyboardWillHide', () => setAvoiding(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  return (
    <MeasuredView
      onMeasure={({ pageY, height }) => {
        // Further down than it is high, the container is still on its way in.
        if (pageY < height) setOffset(pageY);
      }}
      style={styles.fill}
    >
      <KeyboardAvoidingView behavior="padding" enabled={isAvoiding} keyboardVerticalOffset={offset} style={styles.fill}>
        {children}
      </KeyboardAvoidingView>
    </MeasuredView>
  );
};

/** Keeps a screen’s content above the keyboard on iOS. On Android the whole window makes the room. */
export const KeyboardAvoidingContainer = ({ children }: Props) =>
  system.isIOS ? <IOSContainer>{children}</IOSContainer> : <View style={styles.fill}>{children}</View>;

const styles = StyleSheet.create({ fill: { flex: 1 } });
