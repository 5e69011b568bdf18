import { View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

/**
 * Answers to a long press and to nothing else. A `Pressable` would be announced as something to press, and would take the
 * pointer from the text that somebody wants to select.
 */
export const Holdable = ({ onLongPress, ...rest }: ViewProps & { onLongPress: () => void }) => (
  <GestureDetector
    enableContextMenu
    gesture={Gesture.LongPress().runOnJS(true).onStart(onLongPress)}
    touchAction="auto"
    userSelect="auto"
  >
    <View {...rest} />
  </GestureDetector>
);
