import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { units } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchAllGoals, getPastGoals, openAddGoal } from '@/feature/progress/goals/actions';
import { GoalTile, HeadedGoalTile } from '@/feature/progress/goals/components/tile/GoalTile';
import { useGoalTile } from '@/feature/progress/goals/components/tile/useGoalTile';
import { getTileData } from '@/feature/progress/goals/goalHelpers';
import { getGoalsFromState, getGoalsInProgress } from '@/feature/progress/goals/selectors';
import { Card } from '@/ui/form/Card';
import { PagedList } from '@/ui/list/PagedList';
import { ActionSectionTitle } from '@/ui/list/reimagine/ActionSectionTitle';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { column } from '@/ui/screen/screenSize';

/** The client's current goals, with the achieved ones below. */
export const AllGoals = ({ route: { params } }: ScreenProps<'AllGoals'>) => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const { unitWeight } = useAppSelector(units);
  const current = useAppSelector((state) => getGoalsFromState(state, userID));
  const achieved = useAppSelector((state) => getGoalsFromState(state, userID, true));
  const inProgress = useAppSelector((state) => getGoalsInProgress(state, userID));
  const bottomInProgress = useAppSelector((state) => state.goals.list.bottomInProgress);
  const isLoaded = useAppSelector((state) => state.goals.list.byId[userID] !== undefined);
  const goalTile = useGoalTile();

  const rows: ReactElement[] = getTileData(current, unitWeight).map((goal) => (
    <GoalTile key={goal.id} {...goalTile(goal)} />
  ));
  if (achieved.length) {
    rows.push(
      <ActionSectionTitle key="achieved" style={styles.section} title={strings.goals.sections.achieved} />,
      ...getTileData(achieved, unitWeight).map((goal) => (
        <HeadedGoalTile key={goal.id} showMargin {...goalTile(goal)} />
      )),
    );
  }
  const isEmpty = !rows.length;
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: params.title,
          headerLeft: <BackButton />,
        })}
      />
      <Card>
        <ProgressLayoutWithChildren
          isEmpty={isEmpty}
          refreshing={inProgress && isEmpty}
          refreshingDown={bottomInProgress}
        >
          <PagedList
            contentContainerStyle={styles.content}
            data={rows}
            keyExtractor={({ key }) => String(key)}
            ListEmptyComponent={
              inProgress ? null : (
                <NullScreen
                  onRetry={() => dispatch(isLoaded ? openAddGoal() : fetchAllGoals(userID))}
                  type={isLoaded ? NullScreen.Type.NoGoalSet : NullScreen.Type.SomethingWentWrong}
                />
              )
            }
            loaded={achieved}
            onNextPage={() => dispatch(getPastGoals())}
            refreshControl={
              <RefreshTintedControl onRefresh={() => dispatch(fetchAllGoals(userID))} refreshing={inProgress} />
            }
            renderItem={({ item }) => item}
          />
        </ProgressLayoutWithChildren>
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: {
    flexGrow: 1,
    gap: 8,
    ...column,
    padding: 16,
    paddingBottom: 48,
  },
  section: { paddingHorizontal: 0 },
});
