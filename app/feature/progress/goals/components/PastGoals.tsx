import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { units } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchAllGoals, getPastGoals } from '@/feature/progress/goals/actions';
import { GoalTile } from '@/feature/progress/goals/components/tile/GoalTile';
import { getTileData } from '@/feature/progress/goals/goalHelpers';
import { getGoalsFromState, getGoalsInProgress } from '@/feature/progress/goals/selectors';
import { EmptyList } from '@/feature/progress/habits/components/EmptyList';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { column } from '@/ui/screen/screenSize';

const Gap = () => <View style={styles.gap} />;

/** The client's achieved goals, the latest first. */
export const PastGoals = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const isClient = useAppSelector(User.isClient);
  const { unitWeight } = useAppSelector(units);
  const goals = useAppSelector((state) => getGoalsFromState(state, userID, true));
  const inProgress = useAppSelector((state) => getGoalsInProgress(state, userID));
  const bottomInProgress = useAppSelector((state) => state.goals.list.bottomInProgress);
  const isLoaded = useAppSelector((state) => state.goals.list.achievedById[userID] !== undefined);
  const { load, hasAsked } = useLoadInFront(fetchAllGoals, userID);

  const { client, trainer } = strings.nullScreen.noGoalHit.descriptions;
  return (
    <ProgressLayoutWithChildren
      isEmpty={!goals.length}
      refreshing={inProgress && !goals.length}
      refreshingDown={bottomInProgress}
    >
      <PagedList
        contentContainerStyle={styles.content}
        data={getTileData(goals, unitWeight)}
        ItemSeparatorComponent={Gap}
        keyExtractor={({ id }) => `pastGoal_${id}`}
        ListEmptyComponent={
          inProgress || bottomInProgress || !hasAsked ? null : (
            <EmptyList
              isLoaded={isLoaded}
              onRetry={load}
              text={isClient ? client : trainer}
              type={NullScreen.Type.NoGoalHit}
            />
          )
        }
        loaded={goals}
        onNextPage={() => dispatch(getPastGoals())}
        refreshControl={<RefreshTintedControl onRefresh={load} refreshing={inProgress} />}
        renderItem={({ item }) => <GoalTile goal={item} showAlert={(...texts) => dispatch(showInfo(...texts))} />}
      />
    </ProgressLayoutWithChildren>
  );
};

const styles = StyleSheet.create({
  content: { ...column, flexGrow: 1, padding: 16, paddingBottom: 48 },
  gap: { height: 8 },
});
