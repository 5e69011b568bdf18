import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Dimensions, Keyboard, StyleSheet, View } from 'react-native';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { system } from '@/platform/system/system';
import { heightInSight } from '@/ui/inputs/keyboard/heightInSight';

type Props = { children?: ReactNode };

const IOSContainer = ({ children }: Props) => {
  const view = useRef<View>(null);
  /** The space between the lower edge of the container and the lower edge of the window. */
  const [rest, setRest] = useState(0);
  const [keyboard, setKeyboard] = useState(0);

  const measure = useCallback(
    () =>
      measurePlace(view.current, ({ y, height }) => {
        const window = Dimensions.get('window');
        // While the screen is still sliding up, `y` is too large by the height of the window. `%` removes this height.
        if (height) setRest(window.height - (y % window.height) - height);
      }),
    [],
  );
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardWillShow', ({ endCoordinates }) => {
        setKeyboard(heightInSight(endCoordinates));
        measure();
      }),
      Keyboard.addListener('keyboardWillHide', () => setKeyboard(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [measure]);

  return (
    <View onLayout={measure} ref={view} style={[styles.fill, { paddingBottom: Math.max(keyboard - rest, 0) }]}>
      {children}
    </View>
  );
};

/** Keeps the content of a screen above the keyboard on iOS. On Android the whole window becomes smaller. */
export const KeyboardAvoidingContainer = ({ children }: Props) =>
  system.isIOS ? <IOSContainer>{children}</IOSContainer> : <View style={styles.fill}>{children}</View>;

const styles = StyleSheet.create({ fill: { flex: 1 } });
