import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { renewedAtOpening } from '@/ui/pickers/target/renewedAtOpening';
import { ValuePickerContainer } from '@/ui/pickers/target/ValuePickerContainer';
import { Slider } from '@/ui/slider/Slider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.workoutControls;

const FEWEST = 1;
const MOST = 30;

type Props = {
  visible: boolean;
  value?: number;
  /** What the number counts. */
  type?: 'set' | 'round';
  onApply: (picked: { sets: number }) => void;
  onClose: () => void;
};

export const SetPicker = renewedAtOpening(({ visible, value = 3, type = 'set', onApply, onClose }: Props) => {
  // The exact position of the slider. If the slider got a rounded value back during a drag, it would jump.
  const [position, setPosition] = useState(value);
  const sets = Math.floor(position);
  const count = type === 'round' ? texts.rounds(sets) : texts.sets(sets);
  // Draws a button that changes the number by one. It is for users who can't drag, and for small corrections.
  const drawStep = (label: string, sign: string, next: number) => (
    <Touchable
      accessibilityLabel={label}
      disabled={next < FEWEST || next > MOST}
      hitSlop={8}
      onPress={() => setPosition(next)}
      style={styles.step}
    >
      <AnimatedLabel style={styles.sign}>{sign}</AnimatedLabel>
    </Touchable>
  );
  return (
    <ValuePickerContainer onApply={() => onApply({ sets })} onClose={onClose} visible={visible}>
      <View style={styles.content}>
        <AnimatedLabel style={styles.count}>{count}</AnimatedLabel>
        <View style={styles.range}>
          {drawStep(texts.fewer, '–', sets - 1)}
          <Slider
            aria-label={count}
            maximumValue={MOST}
            minimumValue={FEWEST}
            onValueChange={setPosition}
            style={styles.slider}
            value={position}
          />
          {drawStep(texts.more, '+', sets + 1)}
        </View>
      </View>
    </ValuePickerContainer>
  );
});

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: 32, paddingBottom: 60, paddingHorizontal: 16 },
  count: { color: white, fontSize: 32, fontWeight: 'bold', textAlign: 'center' },
  range: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 16, width: '100%', maxWidth: 480 },
  slider: { flex: 1, height: 44 },
  step: { width: 32, alignItems: 'center' },
  sign: { color: white, fontSize: 32, lineHeight: 40 },
});
