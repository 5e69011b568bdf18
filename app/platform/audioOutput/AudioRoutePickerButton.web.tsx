import { Image, type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';
import { alert } from '@/platform/alert/alert';

const picture = require('@/assets/made/videoCall/airPlay.png');

/** Shows a hint instead of a menu, since a page can't open the system's menu of audio outputs. */
export const AudioRoutePickerButton = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <TouchableOpacity
    accessibilityLabel="Audio output"
    accessibilityRole="button"
    onPress={() => alert.show({ message: 'The sound plays where your computer’s settings send it.' })}
    style={[{ alignItems: 'center', justifyContent: 'center' }, style]}
  >
    <Image resizeMode="contain" source={picture} style={{ width: 24, height: 24, tintColor: '#FFFFFF' }} />
  </TouchableOpacity>
);
