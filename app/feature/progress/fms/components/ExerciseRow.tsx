import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Exercise } from '@/feature/progress/fms/components/Exercise';
import type { FmsEditing, FmsExerciseDef, FmsExerciseResult, FmsTest } from '@/feature/progress/fms/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  test: FmsExerciseDef;
  exercises: FmsExerciseResult[];
  editing?: FmsEditing;
  onPlay: (test: FmsTest) => void;
};

/** A row with a test, the test for pain that belongs to it, and the final score of both. */
export const ExerciseRow = ({ test, exercises, ...rest }: Props) => {
  const { clearingExercise, input } = test;
  const resultOf = ({ name }: FmsExerciseDef) => exercises.find(({ type }) => type === name);
  // While the user enters scores, show no final score, because the server calculates it only after they are saved.
  const final = !rest.editing && input === 'int' && resultOf(test)?.score;
  return (
    <View style={styles.row}>
      <View style={styles.tests}>
        <Exercise {...rest} result={resultOf(test)} test={test} />
        {clearingExercise && <Exercise {...rest} result={resultOf(clearingExercise)} test={clearingExercise} />}
      </View>
      {input !== 'length' && (
        <View style={styles.final}>
          <AnimatedLabel style={styles.score}>{final}</AnimatedLabel>
        </View>
      )}
    </View>
  );
};

/** Width of the columns with the raw and the final scores. */
export const SCORE_WIDTH = 56;

const { dark, fmsExerciseSeparator } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 16, paddingLeft: 16 },
  tests: { flex: 1, gap: 24, paddingRight: 8 },
  final: {
    width: SCORE_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: 1,
    borderColor: fmsExerciseSeparator,
  },
  score: { fontSize: 20, fontWeight: '500', color: dark },
});
