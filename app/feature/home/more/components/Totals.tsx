/*
 * Reads the totals from the store and shows them as two cards side by side.
 */
import { StyleSheet, View } from 'react-native';
import { icons } from '@/common/theme/icons';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getTotals } from '@/feature/home/more/totals';
import { StatCard } from '@/ui/charts/statCard/StatCard';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';

const { totalCardioActivities, totalWorkouts } = strings.moreMenu;

/** The client's totals of workouts and cardio activities. */
export const Totals = () => {
  // While the totals are absent, both cards receive that absent value instead of a number. Once
  // they exist, a missing count becomes 0: totals with 12 workouts and no cardio count give 12 and
  // 0.
  const totals = useAppSelector(getTotals);
  return (
    <View style={styles.row}>
      <StatCard
        icon={icons.fadDumbbell}
        title={capitalizeFirstLetterOfString(totalWorkouts)}
        value={totals && (totals.workoutsTotal ?? 0)}
      />
      <StatCard
        icon={icons.farHeartCircleBolt}
        title={capitalizeFirstLetterOfString(totalCardioActivities)}
        value={totals && (totals.cardioTotal ?? 0)}
      />
    </View>
  );
};

const styles = StyleSheet.create({ row: { flexDirection: 'row', paddingHorizontal: 10 } });
