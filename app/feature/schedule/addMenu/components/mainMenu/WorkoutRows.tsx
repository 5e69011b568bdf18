/*
 * Draws a paged list of workouts whose data and loading belong to the caller. It asks for the
 * first page when it mounts, for more as the user scrolls, and for the first page again after a
 * pull or a retry. The request's status decides what an empty list shows and which progress
 * indicator appears.
 */
import { type ReactElement, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { SubMenuRow } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuRow';
import { useSubWorkoutPress } from '@/feature/schedule/addMenu/components/mainMenu/useSubWorkoutPress';
import { PlanWorkoutImage } from '@/feature/training/programs/components/PlanWorkoutImage';
import type { WorkoutList } from '@/feature/training/programs/phases/types';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/**
 * One shared array keeps the `data` prop identical between renders while there is no list yet.
 */
const NONE: never[] = [];

type Props = {
  list?: WorkoutList;
  /** Loads the next page if `isMore` is true. Otherwise reloads the first page. */
  load: (isMore: boolean) => void;
  header?: ReactElement;
};

/**
 * Lists the workouts of a library, or of a phase of a training program. A press opens a workout, so that the user can schedule
 * it for the menu's days.
 */
export const WorkoutRows = ({ list, load, header }: Props) => {
  const openWorkout = useSubWorkoutPress();
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  // The callers pass a new `load` function in each render. As a dependency of the effect it would
  // start a request every time, so the effect event reads the latest one instead.
  const loadFirst = useEffectEvent(() => {
    load(false);
  });
  // Runs once per mount. To show another list, the caller has to remount this component with a new
  // `key`, as `WorkoutSubMenu` does.
  useEffect(() => loadFirst(), []);

  const status = list?.status?.status;
  const isLoading = status === Status.Loading;
  // Returns nothing before the request has ended, so that "no data" doesn't flash up during
  // loading.
  const drawEmpty = () => {
    if (status === Status.Error)
      return <NullScreen onRetry={() => load(false)} type="somethingWentWrong" useDarkMode />;
    return status === Status.Success ? <NullScreen type="data" useDarkMode /> : null;
  };
  // The refresh control is never shown as refreshing, because the overlay reports progress. An
  // empty array counts as data there, so only a list that has never arrived gets the first kind of
  // indicator.
  return (
    <View style={styles.page}>
      <PagedList
        data={list?.data ?? NONE}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={drawEmpty()}
        ListHeaderComponent={header}
        onNextPage={() => load(true)}
        refreshControl={<RefreshTintedControl onRefresh={() => load(false)} refreshing={false} />}
        renderItem={({ item }) => (
          <SubMenuRow
            id={item.id}
            onPress={openWorkout}
            picture={
              <PlanWorkoutImage
                imageStyle={styles.picture}
                mediaSexPreference={mediaSexPreference}
                workoutPlan={item}
              />
            }
            text={item.name}
          />
        )}
      />
      <ProgressLayoutOverlay refreshing={isLoading && !list?.data} refreshingDown={isLoading && Boolean(list?.data)} />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 }, picture: { width: 65, height: 50, borderRadius: 4 } });
