/*
 * Chooses what to show for a workout ID: the tracked workout, a plain player, an error or a
 * loader. Tracking needs the daily workout from the store, which is requested if it isn't there;
 * view-only mode makes do with what is already stored.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { selectWorkoutDef } from '@/feature/training/workoutDef/selectors';
import { getDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { selectWorkout } from '@/feature/training/workoutTracker/selectors';
import { ErrorScreen } from '@/feature/training/workoutVideo/components/ErrorScreen';
import { StreamedVideo } from '@/feature/training/workoutVideo/components/StreamedVideo';
import { VideoWorkout } from '@/feature/training/workoutVideo/components/VideoWorkout';
import { NoInternetConnection } from '@/ui/banners/noInternet/NoInternetConnection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';

/** The screen of a video workout. With `viewOnly`, it only plays the video and saves nothing. */
export const WorkoutVideo = ({ route: { params } }: ScreenProps<'WorkoutVideo'>) => {
  const { id, viewOnly = false, messageID } = params;
  const dispatch = useDispatch();
  const definition = useAppSelector((state) => selectWorkoutDef(state, id)?.workoutData?.[0]);
  const { data, error } = useAppSelector((state) => selectWorkout(state, id));
  const day = data?.[0];
  // View-only mode prefers the definition and falls back to the daily workout. Tracking accepts
  // the daily workout alone.
  const workout = viewOnly ? (definition ?? day) : day;
  const isMissing = !workout;
  // Depends on the boolean `isMissing` rather than on the workout, so later changes to the loaded
  // workout don't request it again.
  useEffect(() => {
    if (isMissing && !viewOnly) dispatch(getDailyWorkout(id, messageID));
  }, [dispatch, id, isMissing, messageID, viewOnly]);
  const close = () => dispatch(navigateBack());

  // The order matters: the plain player is reached in view-only mode alone, as tracking has
  // returned before it. View-only without a workout is an error at once, since no request is under
  // way that a loader could wait for.
  const draw = () => {
    if (day && !viewOnly) return <VideoWorkout messageID={messageID} workout={day} />;
    if (workout) return <StreamedVideo onClose={close} onEnd={close} workout={workout} />;
    if (error || viewOnly) return <ErrorScreen onPress={close} />;
    return <FullScreenLoader inProgress type={FullScreenLoader.Type.Media} />;
  };
  return (
    <View style={styles.screen}>
      {draw()}
      <NoInternetConnection />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.black } });
