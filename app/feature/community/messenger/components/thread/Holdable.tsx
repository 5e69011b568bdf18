import { View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

/**
 * A view that only reacts to a long press. A `Pressable` would be announced as a button, and users couldn't select the text in
 * it with a mouse.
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
