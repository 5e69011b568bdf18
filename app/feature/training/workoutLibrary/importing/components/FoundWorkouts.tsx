/*
 * Lists the results of the current search as selectable rows, or a placeholder when there are
 * none. The results and both flags come from the store, while the selection belongs to the parent
 * and comes in through `chosen`. A failed search isn't stored as an error: it is derived from the
 * two flags.
 */
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { searchMasterWorkout } from '@/feature/training/workoutLibrary/importing/actions';
import { WorkoutRow } from '@/feature/training/workoutLibrary/importing/components/WorkoutRow';
import type { Choice } from '@/feature/training/workoutLibrary/importing/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';

type Props = Choice & { phrase: string };

/** The search results from both libraries. */
export const FoundWorkouts = ({ phrase, chosen, onChoose }: Props) => {
  const dispatch = useDispatch();
  const { searchedMasterWorkoutList, isSearching, isOutdated } = useAppSelector(
    (state) => state.videoWorkout.importWorkout,
  );
  const retry = () => dispatch(searchMasterWorkout({ workoutName: phrase }));
  // A search marks the results as outdated until new ones are stored. If they are still outdated
  // when nothing is running, the last search ended without an answer.
  const hasFailed = isOutdated && !isSearching;
  // Hides old rows after a failure, because they belong to an earlier phrase. While a search is
  // running they stay visible.
  const found = hasFailed ? [] : searchedMasterWorkoutList;
  const empty = hasFailed ? (
    <NullScreen onRetry={retry} type={NullScreen.Type.Connection} />
  ) : (
    <NullScreen type={NullScreen.Type.Search} />
  );
  // `extraData` is needed because `data` stays the same when only the selection changes, and the
  // list would then not redraw its check marks.
  return (
    <ProgressLayoutWithChildren isEmpty={!found.length} refreshing={isSearching}>
      <FlatList
        contentContainerStyle={styles.rows}
        data={found}
        extraData={chosen}
        ItemSeparatorComponent={ListDivider}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={isSearching ? null : empty}
        renderItem={({ item }) => (
          <WorkoutRow
            depth={0}
            library={item.accessLevel ?? 'other'}
            onPress={onChoose}
            selected={chosen.some(({ id }) => id === item.id)}
            workout={item}
          />
        )}
      />
    </ProgressLayoutWithChildren>
  );
};

const styles = StyleSheet.create({
  rows: { ...column, flexGrow: 1, paddingBottom: 32 },
});
