/** Opens the iPhone's own list of TVs. */
export { VideoAirPlayButton as AirPlayButton } from 'expo-video';
