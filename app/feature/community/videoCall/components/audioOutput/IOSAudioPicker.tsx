/*
 * Gives the platform's button for choosing the audio route a fixed size.
 */
import { StyleSheet } from 'react-native';
import { AudioRoutePickerButton } from '@/platform/audioOutput/AudioRoutePickerButton';

export const IOSAudioPicker = () => <AudioRoutePickerButton style={styles.button} />;

const styles = StyleSheet.create({ button: { width: 49, height: 35 } });
