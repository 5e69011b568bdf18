import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { colorTable } from '@/common/theme/colorTable';
import { units } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openAllGoals } from '@/feature/progress/goals/actions';
import { GoalTile } from '@/feature/progress/goals/components/tile/GoalTile';
import { useGoalTile } from '@/feature/progress/goals/components/tile/useGoalTile';
import { getTileData } from '@/feature/progress/goals/goalHelpers';
import { getGoalsFromState, getGoalsInProgress } from '@/feature/progress/goals/selectors';
import { getCurrentHabitsGoals } from '@/feature/progress/habits/actions';
import { EmptyList } from '@/feature/progress/habits/components/EmptyList';
import { HabitTile } from '@/feature/progress/habits/components/HabitTile';
import { getHabitPlanNullScreen, getNullStringByType, TYPE } from '@/feature/progress/habits/nullScreen';
import { getHabitPlansByStatus, getIsHabitsEnabled } from '@/feature/progress/habits/selectors';
import { PLAN_STATUS } from '@/feature/progress/habits/types';
import { useHabitTile } from '@/feature/progress/habits/useHabitTile';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ActionSectionTitle } from '@/ui/list/reimagine/ActionSectionTitle';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { CURRENT } = PLAN_STATUS;
const { sections, noneSet } = strings.goals;
const loadCurrent = () => getCurrentHabitsGoals();

/** The selected user's current goals and habits, reloaded whenever the tab comes to the front. */
export const CurrentList = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const isTrainer = useAppSelector(User.isTrainer);
  const firstName = useAppSelector((state) => User.profile(state).firstName ?? '');
  const { unitWeight } = useAppSelector(units);
  const goals = useAppSelector((state) => getGoalsFromState(state, userID));
  const { habits, total, inProgress } = useAppSelector((state) => getHabitPlansByStatus(state, CURRENT));
  const hasGoals = useAppSelector((state) => state.goals.list.byId[userID] !== undefined);
  const isLoading = useAppSelector((state) => getGoalsInProgress(state, userID)) || inProgress;
  const hasHabits = useAppSelector(getIsHabitsEnabled) || habits.length > 0;
  const goalTile = useGoalTile();
  const habitTile = useHabitTile(CURRENT);
  const { load, hasAsked } = useLoadInFront(loadCurrent, userID);

  const isEmpty = !goals.length && !habits.length;
  const none = (type: keyof typeof TYPE, hasAnswer: boolean, text: string) =>
    // If the load has failed, offer a retry instead of saying that there is nothing.
    hasAnswer || isLoading || !hasAsked ? (
      <AnimatedLabel key={`no ${type}`} style={styles.none}>
        {hasAnswer && (isTrainer ? getNullStringByType(firstName, type) : text)}
      </AnimatedLabel>
    ) : (
      <View key={`no ${type}`} style={styles.failed}>
        <AnimatedLabel style={styles.none}>{strings.dialogs.errorRetrieve}</AnimatedLabel>
        <LinkButton onPress={load} text={strings.dialogs.tryAgain} />
      </View>
    );
  const rows: ReactElement[] = [
    <ActionSectionTitle
      action={{ text: strings.plansPage.showAll, onPress: () => dispatch(openAllGoals()) }}
      key="goals"
      style={styles.section}
      title={sections.goals}
    />,
    ...(goals.length
      ? getTileData(goals, unitWeight).map((goal) => <GoalTile key={`goal_${goal.id}`} {...goalTile(goal)} />)
      : [none(TYPE.goal, hasGoals, noneSet.goals)]),
  ];
  if (hasHabits) {
    rows.push(
      <ActionSectionTitle key="habits" style={styles.section} title={sections.habits} />,
      ...(habits.length
        ? habits.map((habit) => <HabitTile {...habitTile} habit={habit} key={`habit_${habit.id}`} />)
        : [none(TYPE.habit, total !== null, noneSet.habits)]),
    );
  }
  const { title, description } = getHabitPlanNullScreen(CURRENT, firstName, isTrainer);
  return (
    <ProgressLayoutWithChildren isEmpty={isEmpty} refreshing={isLoading && isEmpty}>
      <FlatList
        contentContainerStyle={styles.content}
        data={isEmpty ? [] : rows}
        keyExtractor={({ key }) => String(key)}
        ListEmptyComponent={
          isLoading || !hasAsked ? null : (
            <EmptyList
              isLoaded={hasGoals && total !== null}
              onRetry={load}
              text={description}
              title={title}
              type={NullScreen.Type.Habit}
            />
          )
        }
        refreshControl={<RefreshTintedControl onRefresh={load} refreshing={isLoading} />}
        renderItem={({ item }) => item}
      />
    </ProgressLayoutWithChildren>
  );
};

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    gap: 8,
    ...column,
    padding: 16,
    paddingTop: 0,
  },
  section: { paddingHorizontal: 0 },
  failed: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  none: { paddingVertical: 8, fontSize: 15, color: colorTable.colors.gray },
});
