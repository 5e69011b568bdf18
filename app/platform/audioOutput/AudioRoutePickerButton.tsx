import { VideoAirPlayButton } from 'expo-video';
import type { StyleProp, ViewStyle } from 'react-native';

/** The iPhone's own button for choosing the audio output. */
export const AudioRoutePickerButton = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <VideoAirPlayButton activeTint="#FFFFFF" prioritizeVideoDevices={false} style={style} tint="#FFFFFF" />
);
