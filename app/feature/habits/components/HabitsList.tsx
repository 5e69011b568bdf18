/*
 * Shows the habits of one status as a paged list. Gaining focus, pulling down and the retry button
 * all run the same load, which asks for the list and notes for which user it asked. The store then
 * feeds the list, and reaching its end appends further habits. An empty list stays blank, offers a
 * retry or explains itself, depending on that note and on the total.
 */
import { useCallback, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { appendHabitsListByStatus, getHabitsListByStatus } from '@/feature/habits/actions';
import { HabitTile } from '@/feature/habits/components/HabitTile';
import { getHabitPlanNullScreen } from '@/feature/habits/nullScreen';
import { getHabitPlansByStatus } from '@/feature/habits/selectors';
import type { PlanStatus } from '@/feature/habits/types';
import { useHabitTile } from '@/feature/habits/useHabitTile';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BreakPoint } from '@/ui/screen/screenSize';

const { Habit, SomethingWentWrong } = NullScreen.Type;
const Gap = () => <View style={styles.gap} />;

/** The habits of one time frame, loaded whenever the screen around them comes into view. */
export const HabitsList = ({ status }: { status: PlanStatus }) => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const isTrainer = useAppSelector(User.isTrainer);
  const firstName = useAppSelector((state) => User.profile(state).firstName ?? '');
  const { habits, total, inProgress, inLoadingMore } = useAppSelector((state) => getHabitPlansByStatus(state, status));
  const tile = useHabitTile(status);
  // The user for whom the list was last requested. It is undefined until the first load, and after
  // a change from user 7 to user 9 it stays 7 until load runs again.
  const [askedFor, setAskedFor] = useState<number>();

  // Keeps its identity until the status or the user changes, so an ordinary render gives the focus
  // effect no new callback.
  const load = useCallback(() => {
    dispatch(getHabitsListByStatus(status));
    setAskedFor(userID);
  }, [dispatch, status, userID]);
  useFocusEffect(load);

  const loadMore = () => {
    // The end can be reached several times while a page is still on its way, so a running request
    // blocks the next one. With 20 of 45 habits another page is requested, with 45 of 45 none. An
    // unknown total counts as 0 and requests nothing.
    if (!inProgress && !inLoadingMore && habits.length < (total ?? 0)) dispatch(appendHabitsListByStatus(status));
  };
  const renderEmpty = () => {
    // Without this check, the first render would claim that there are no habits before anyone has
    // asked for them.
    if (inProgress || askedFor !== userID) return null;
    // A total of null after loading means that no count is there, so this offers a retry. A total
    // of 0 is a real answer and gets the text for an empty list.
    if (total === null) return <NullScreen onRetry={load} size={NullScreen.Size.Medium} type={SomethingWentWrong} />;
    const { title, description } = getHabitPlanNullScreen(status, firstName, isTrainer);
    return <NullScreen size={NullScreen.Size.Medium} text={description} title={title} type={Habit} />;
  };
  return (
    <ProgressLayoutWithChildren
      isEmpty={!habits.length}
      refreshing={inProgress && !habits.length}
      refreshingDown={inLoadingMore}
    >
      <FlatList
        contentContainerStyle={styles.content}
        data={habits}
        ItemSeparatorComponent={Gap}
        keyExtractor={({ id }) => `${status}_${id}`}
        ListEmptyComponent={renderEmpty}
        onEndReached={loadMore}
        onEndReachedThreshold={0.5}
        refreshControl={<RefreshTintedControl onRefresh={load} refreshing={inProgress} />}
        renderItem={({ item }) => <HabitTile {...tile} habit={item} />}
      />
    </ProgressLayoutWithChildren>
  );
};

/**
 * flexGrow lets the content fill the height of the list even when there are few habits or none.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    width: '100%',
    maxWidth: BreakPoint.LG,
    alignSelf: 'center',
    padding: 16,
    paddingBottom: 112,
  },
  gap: { height: 8 },
});
