/** A button that opens the iPhone's list of TVs. */
export { VideoAirPlayButton as AirPlayButton } from 'expo-video';
