/*
 * Connects one status of the habit plans in the store to a paged list. Loading, refreshing and
 * retrying all go through the same load function, while further pages are dispatched separately.
 * Results arrive through the selector, and the flags next to them decide between progress, an
 * empty state and the tiles.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { appendHabitsListByStatus, getHabitsListByStatus } from '@/feature/progress/habits/actions';
import { EmptyList } from '@/feature/progress/habits/components/EmptyList';
import { HabitTile } from '@/feature/progress/habits/components/HabitTile';
import { getHabitPlanNullScreen } from '@/feature/progress/habits/nullScreen';
import { getHabitPlansByStatus } from '@/feature/progress/habits/selectors';
import type { PlanStatus } from '@/feature/progress/habits/types';
import { useHabitTile } from '@/feature/progress/habits/useHabitTile';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { column } from '@/ui/screen/screenSize';

/**
 * Defined outside the list component so that its identity is stable; a component created during
 * render would be remounted each time.
 */
const Gap = () => <View style={styles.gap} />;

/** The habits of one time frame, reloaded whenever the screen comes to the front. */
export const HabitsList = ({ status }: { status: PlanStatus }) => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const isTrainer = useAppSelector(User.isTrainer);
  const firstName = useAppSelector((state) => User.profile(state).firstName ?? '');
  // A total of null is taken to mean that nothing has been loaded, which makes EmptyList offer a
  // retry instead of claiming that there are no habits.
  const { habits, total, inProgress, inLoadingMore } = useAppSelector((state) => getHabitPlansByStatus(state, status));
  // Spread into each tile below, with the habit added per row.
  const tile = useHabitTile(status);
  // Memoised so that useLoadInFront gets the same function until the status changes.
  const create = useCallback(() => getHabitsListByStatus(status), [status]);
  // Until hasAsked is set, the list stays blank when empty. Otherwise the empty state could flash
  // up before the first request, when inProgress is still false.
  const { load, hasAsked } = useLoadInFront(create, userID);

  // Used only once loading has succeeded with no habits; after a failure EmptyList ignores these
  // texts.
  const { title, description } = getHabitPlanNullScreen(status, firstName, isTrainer);
  return (
    <ProgressLayoutWithChildren
      isEmpty={!habits.length}
      refreshing={inProgress && !habits.length}
      refreshingDown={inLoadingMore}
    >
      <PagedList
        contentContainerStyle={styles.content}
        data={habits}
        ItemSeparatorComponent={Gap}
        keyExtractor={({ id }) => `${status}_${id}`}
        ListEmptyComponent={
          inProgress || !hasAsked ? null : (
            <EmptyList
              isLoaded={total !== null}
              onRetry={load}
              text={description}
              title={title}
              type={NullScreen.Type.Habit}
            />
          )
        }
        onNextPage={() => dispatch(appendHabitsListByStatus(status))}
        refreshControl={<RefreshTintedControl onRefresh={load} refreshing={inProgress} />}
        renderItem={({ item }) => <HabitTile {...tile} habit={item} />}
      />
    </ProgressLayoutWithChildren>
  );
};

/**
 * flexGrow lets the empty state fill the height of the screen. The padding follows the spread, so
 * it overrides a padding set in column.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    ...column,
    padding: 16,
  },
  gap: { height: 8 },
});
