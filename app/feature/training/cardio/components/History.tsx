import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { RouteNames } from '@/common/navigation/routeNames';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import * as User from '@/common/user/selectors';
import { useForgetOnLeave } from '@/common/workflow/useForgetOnLeave';
import { type BestStats, calculatePace } from '@/common/workouts/personalBests';
import { RECORD_TYPES } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PastDay } from '@/feature/training/exerciseDetails/components/PastDay';
import { PersonalBests } from '@/feature/training/exerciseDetails/components/PersonalBests';
import { getStats, removedStats } from '@/feature/training/workoutTracker/stats/actions';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';

/** How many days of past results to show. The screen with the exercise's details shows more. */
const SHOWN_DAYS = 3;
const { bestStatsText, pastStats: pastStatsText } = strings.cardioDetails;
const leftovers = [removedStats()];

type Props = {
  exerciseID: number;
  /** The day of the opened activity. Its results don't count as past results. */
  date: string;
  width: number;
};

/** The client's best and last results for an activity. */
export const History = ({ exerciseID, date, width }: Props) => {
  const userID = useAppSelector(User.getClientContext);
  const { bestStats, pastStats } = useAppSelector((state) => state.exerciseImageDownloaded);
  const load = useCallback((id: number) => getStats(id, userID), [userID]);
  // Reloads the results when the screen comes to the front. The store may contain those of another activity, or the user may
  // have saved new ones.
  useLoadInFront(load, exerciseID);
  useForgetOnLeave(RouteNames.Cardio, leftovers);

  const exercise = { id: exerciseID, recordType: RECORD_TYPES.CARDIO };
  const days = pastStats.filter((day) => day.stats?.length && day.date < date).slice(0, SHOWN_DAYS);
  if (!days.length) return null;
  const { maxSpeed } = bestStats;
  const bests: BestStats = maxSpeed ? { ...bestStats, pace: calculatePace(maxSpeed) } : bestStats;
  return (
    <View style={styles.history}>
      <View style={styles.title}>
        <ListSectionTitle text={bestStatsText} />
      </View>
      <PersonalBests bestStats={bests} exercise={exercise} width={width} />
      <View style={styles.title}>
        <ListSectionTitle text={pastStatsText} />
      </View>
      {days.map((day) => (
        <PastDay day={day} exercise={exercise} key={day.dailyWorkoutID} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  history: { alignSelf: 'stretch', marginTop: 16 },
  // Removes the horizontal padding of the screen, because the section title has its own.
  title: { marginHorizontal: -16 },
});
