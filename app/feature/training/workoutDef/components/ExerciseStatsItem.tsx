import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import { cardioStatText } from '@/common/workouts/cardioStatTexts';
import { circuit } from '@/common/workouts/groups';
import { statTextBuilders } from '@/common/workouts/statTexts';
import { RECORD_TYPES, type WorkoutExercise } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  EXERCISE_ITEM_IMAGE_WIDTH,
  EXERCISE_ITEM_IMAGE_WIDTH_NEW,
} from '@/feature/training/workoutDef/components/ExerciseImage';
import { WorkoutPreviewContext } from '@/feature/training/workoutDef/components/previewContext';
import { TEST_ID } from '@/ui/kit/testID/testID';
import Label from '@/ui/text/AnimatedLabel';

const { round, set } = strings.workoutPreview;
const { EXERCISE_STATS } = TEST_ID;

/** The results of an exercise, with one row for each set. */
export const ExerciseStatsItem = ({ exercise: { def, stats = [] } }: { exercise: WorkoutExercise }) => {
  const { type } = use(WorkoutPreviewContext);
  const { allowTotalRedesign } = useFeatureFlags();
  const imageWidth = allowTotalRedesign ? EXERCISE_ITEM_IMAGE_WIDTH_NEW : EXERCISE_ITEM_IMAGE_WIDTH;
  const units = useAppSelector(Units.units);
  const isCardio = def.recordType === RECORD_TYPES.CARDIO;
  const formatStat = isCardio ? cardioStatText(def.id) : statTextBuilders[def.recordType];
  const lines = stats
    .map((stat) => ({ setID: stat.setID, text: formatStat(stat, units) }))
    .filter(({ text }) => text !== '');
  if (!lines.length) return null;
  const word = circuit(type, def.supersetType) ? round : set;
  return (
    <View style={[styles.stats, { marginLeft: imageWidth + 12 }]}>
      {lines.map(({ setID, text }) => (
        <View key={setID} style={styles.line}>
          {!(isCardio && lines.length === 1) && (
            <Label style={styles.set} testID={EXERCISE_STATS.ROW_NAME}>
              {`${word} ${setID}`}
            </Label>
          )}
          <Label style={styles.value} testID={EXERCISE_STATS.ROW_VALUE}>
            {text}
          </Label>
        </View>
      ))}
    </View>
  );
};

const { gray3, labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  stats: { marginTop: 8, gap: 4 },
  line: { flexDirection: 'row' },
  set: { width: 72, fontSize: 14, color: gray3 },
  value: { flex: 1, fontSize: 14, fontWeight: '500', color: labelTextColor },
});
