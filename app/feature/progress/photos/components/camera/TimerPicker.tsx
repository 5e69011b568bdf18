import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const choices = [
  { seconds: 0, text: strings.photos.camera.timerOff },
  { seconds: 3, text: '3s' },
  { seconds: 10, text: '10s' },
];

export const TimerPicker = ({ time, onSelect }: { time: number; onSelect: (seconds: number) => void }) => (
  <View role="radiogroup" style={styles.row}>
    {choices.map(({ seconds, text }) => (
      <Touchable
        accessibilityRole="radio"
        aria-checked={seconds === time}
        key={seconds}
        onPress={() => onSelect(seconds)}
        style={styles.button}
      >
        <AnimatedLabel style={[styles.text, seconds === time && styles.chosen]}>{text}</AnimatedLabel>
      </Touchable>
    ))}
  </View>
);

const { cameraControlsBackground, red3, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    height: 44,
    paddingHorizontal: 8,
    borderRadius: 22,
    backgroundColor: cameraControlsBackground,
  },
  button: { minWidth: 44, paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 20, color: white },
  chosen: { color: red3 },
});
