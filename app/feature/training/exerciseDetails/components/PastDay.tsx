import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import { cardioStatText } from '@/common/workouts/cardioStatTexts';
import { statTextBuilders } from '@/common/workouts/statTexts';
import { type Exercise, type PastStatsDay, RECORD_TYPES } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { StatsHeader } from '@/feature/training/exerciseDetails/components/StatsHeader';
import { StatsRowFrame } from '@/feature/training/exerciseDetails/components/StatsRowFrame';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { exercise: Pick<Exercise, 'id' | 'recordType'>; day: PastStatsDay };

/** The results of an exercise on one day, with one row for each set. */
export const PastDay = ({ exercise: { id, recordType }, day: { workoutName, date, stats = [] } }: Props) => {
  const units = useAppSelector(Units.units);
  const isCardio = recordType === RECORD_TYPES.CARDIO;
  const formatStat = isCardio ? cardioStatText(id) : statTextBuilders[recordType];
  const lines = stats.map((stat) => ({ ...stat, text: formatStat(stat, units) })).filter(({ text }) => text !== '');
  return (
    <View style={styles.day}>
      <StatsHeader exerciseDate={date} exerciseTitle={workoutName} />
      {lines.map(({ setID, text }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same exercise can occur twice, with the same set ids.
        <StatsRowFrame key={index}>
          {!(isCardio && lines.length === 1) && (
            <AnimatedLabel style={styles.set}>{`${strings.workoutPreview.set} ${setID}`}</AnimatedLabel>
          )}
          <AnimatedLabel style={styles.value}>{text}</AnimatedLabel>
        </StatsRowFrame>
      ))}
    </View>
  );
};

const { gray3, labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  day: { paddingVertical: 8 },
  set: { width: 72, fontSize: 15, color: gray3 },
  value: { flex: 1, fontSize: 15, fontWeight: '500', color: labelTextColor },
});
