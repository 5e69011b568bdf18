import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { selectors } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { defineQuality } from '@/common/video/videoHelpers';
import { isSystemCardio } from '@/common/workouts/cardioActivities';
import { calendarIcons } from '@/common/workouts/cardioImages';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION, EVENT_FROM } from '@/core/usage/types';
import {
  clearExerciseDetails,
  loadPastStatsExerciseDetails,
  updateExerciseDetails,
} from '@/feature/training/exerciseDetails/actions';
import { BackButton } from '@/feature/training/exerciseDetails/components/BackButton';
import { ExerciseVideo } from '@/feature/training/exerciseDetails/components/ExerciseVideo';
import { ImageBlock } from '@/feature/training/exerciseDetails/components/ImageBlock';
import { NoStats } from '@/feature/training/exerciseDetails/components/NoStats';
import { PastDay } from '@/feature/training/exerciseDetails/components/PastDay';
import { PersonalBests } from '@/feature/training/exerciseDetails/components/PersonalBests';
import { bestStatsWithPace, daysWithStats } from '@/feature/training/exerciseDetails/selectors';
import { PAST_STATS_PAGE } from '@/feature/training/exerciseDetails/types';
import { Instructions } from '@/feature/training/workoutDef/components/Instructions';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { PagedList } from '@/ui/list/PagedList';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BreakPoint, column } from '@/ui/screen/screenSize';
import { H3 } from '@/ui/text/Typography';
import { videoHeight } from '@/ui/video/videoHeight';

const PADDING = 16;

/** Shows how to do an exercise, and the selected user's results. */
export function ExerciseDetails({ route: { params } }: ScreenProps<'ExerciseDetails'>) {
  const dispatch = useDispatch();
  const { top, bottom } = useSafeAreaInsets();
  const width = Math.min(useWindowDimensions().width, BreakPoint.LG);
  const { exercise, pastStats, inProgress } = useAppSelector((state) => state.exerciseDetails);
  const isConnected = useAppSelector(getConnectivityInfo);
  const bestStats = useAppSelector(bestStatsWithPace);
  const days = useAppSelector(daysWithStats);
  const sex = useAppSelector(User.mediaSexPreference);
  const quality = defineQuality(
    useAppSelector(User.mobileVideoQuality),
    useAppSelector((state) => state.connectionType),
  );
  const loadMore = () => {
    const isLastPageFull = pastStats.length % PAST_STATS_PAGE === 0;
    if (isLastPageFull) dispatch(loadPastStatsExerciseDetails(params.id));
  };
  // If none of the loaded days has results, load older days.
  const isOlderWanted = pastStats.length > 0 && days.length === 0;
  const lookFurther = useEffectEvent(() => isOlderWanted && loadMore());
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once after each change of the loaded days.
  useEffect(() => void lookFurther(), [days]);

  useEffect(
    () => () => {
      // Clear the details only if no screen with an exercise is open. Otherwise the data of an exercise that the user
      // has just opened would be lost.
      if (!selectors.isScreenInRoutes(RouteNames.ExerciseDetails)()) dispatch(clearExerciseDetails());
    },
    [dispatch],
  );

  const drawVideo = () => {
    if (!exercise) return null;
    if (isSystemCardio(exercise.id)) {
      return <ImageBlock exerciseImage={calendarIcons[exercise.id]} height={videoHeight} />;
    }
    return (
      <ExerciseVideo
        eventFrom={EVENT_FROM.EXERCISE}
        exercise={exercise}
        mediaSexPreference={sex}
        videoQuality={quality}
      />
    );
  };

  const drawEmpty = () => {
    if (inProgress) return null;
    if (exercise) return <NoStats />;
    // If the exercise is missing, its request has failed. So show an error instead of the message that there are no
    // results yet.
    return (
      <NullScreen
        onRetry={() => dispatch(updateExerciseDetails(params.id))}
        type={isConnected ? NullScreen.Type.SomethingWentWrong : NullScreen.Type.Connection}
      />
    );
  };

  const drawHead = () => (
    <>
      {exercise && <H3 style={styles.name}>{exercise.name}</H3>}
      <View style={styles.wide}>
        <Instructions hideTitle instructions={exercise?.description} />
      </View>
      {exercise && days.length > 0 && (
        <>
          <View style={styles.wide}>
            <ListSectionTitle text={strings.cardioDetails.bestStatsText} />
          </View>
          <PersonalBests
            bestStats={bestStats}
            exercise={exercise}
            onSwipe={() => dispatch(qlUsageThrowEvent(EVENT_ACTION.PROGRESS_EXERCISE_PBSWIPE))}
            width={width - 2 * PADDING}
          />
          <View style={styles.wide}>
            <ListSectionTitle text={strings.cardioDetails.pastStats} />
          </View>
        </>
      )}
    </>
  );

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <View>
        <View style={styles.video}>{drawVideo()}</View>
        <BackButton onPress={() => dispatch(navigateBack())} />
      </View>
      <View style={styles.body}>
        <PagedList
          contentContainerStyle={[styles.content, { paddingBottom: bottom + 24 }]}
          data={exercise ? days : []}
          ItemSeparatorComponent={ListDivider}
          keyExtractor={({ dailyWorkoutID }) => String(dailyWorkoutID)}
          ListEmptyComponent={drawEmpty()}
          ListHeaderComponent={drawHead()}
          loaded={days}
          onNextPage={loadMore}
          renderItem={({ item }) => exercise && <PastDay day={item} exercise={exercise} />}
        />
        <FullScreenLoader inProgress={inProgress} />
      </View>
    </View>
  );
}

const { black, dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: black },
  video: { ...column, height: videoHeight },
  body: { flex: 1, backgroundColor: white },
  content: { ...column, flexGrow: 1, paddingHorizontal: PADDING },
  name: { marginTop: 16, marginBottom: 4, color: dark },
  /** Removes the screen's horizontal padding for sections that have their own. */
  wide: { marginHorizontal: -PADDING },
});
