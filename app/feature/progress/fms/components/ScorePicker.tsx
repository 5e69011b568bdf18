import { Image, Pressable, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { scorePickerImages } from '@/feature/progress/fms/images';
import { nameOf, scoresOf, titleOf } from '@/feature/progress/fms/scores';
import type { FmsExerciseDef, FmsSide } from '@/feature/progress/fms/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Modal } from '@/ui/screen/Modal';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  test: FmsExerciseDef;
  side: FmsSide;
  onSubmit: (score: number) => void;
  onClose: () => void;
};

/** A dialog with the scores that a test can have. */
export const ScorePicker = ({ test, side, onSubmit, onClose }: Props) => (
  <Modal animationType="none" onRequestClose={onClose} transparent>
    {/* This button is beside the scores and not around them, because a screen reader reads a button as a single element. */}
    <Pressable accessibilityLabel="Close" accessibilityRole="button" onPress={onClose} style={styles.backdrop} />
    <View style={styles.scores}>
      <AnimatedLabel style={styles.title}>{titleOf(test, side)}</AnimatedLabel>
      {scoresOf(test).map((score) => (
        <Touchable key={score} accessibilityLabel={nameOf(test, score)} onPress={() => onSubmit(score)}>
          <Image source={scorePickerImages[test.input === 'int' ? 'int' : 'pass'][score]} style={styles.score} />
        </Touchable>
      ))}
    </View>
  </Modal>
);

const { black1, white } = colorTable.colors;

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: `${black1}E6` },
  scores: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24, pointerEvents: 'box-none' },
  title: { marginBottom: 16, fontSize: 20, fontWeight: '500', textAlign: 'center', color: white },
  score: { width: 80, height: 80 },
});
