/*
 * Draws the picture area of a shared workout from its definition in the store. The cases are tried
 * in a fixed order: a video that is still processing or queued, a deleted workout, a thumbnail,
 * and last a gray area of the same height as the thumbnail. That area holds a spinner until there
 * is either a definition or an error, and then an icon.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import * as User from '@/common/user/selectors';
import { VIDEO_STATUSES } from '@/common/video/types';
import { ERRORS } from '@/core/requests/errorType';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getWorkoutThumbnail } from '@/feature/community/messenger/components/cards/workoutSummary';
import { getWorkoutDef } from '@/feature/community/messenger/selectors/cards';
import { selectWorkoutDefError } from '@/feature/training/workoutDef/selectors';
import { Image } from '@/ui/images/Image';
import { Icon } from '@/ui/images/icon/Icon';
import { ProcessingVideo } from '@/ui/video/workout/ProcessingVideo';
import { QueuedVideo } from '@/ui/video/workout/QueuedVideo';
import { TemplateNullScreen } from '@/ui/video/workout/TemplateNullScreen';

export const WorkoutImage = ({ workoutId }: { workoutId: number }) => {
  // The three selectors must run before the first early return, since React needs the same hooks
  // in the same order on each render.
  const workout = useAppSelector(getWorkoutDef(workoutId));
  const error = useAppSelector(selectWorkoutDefError(workoutId));
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  const status = workout?.media?.status;
  if (status === VIDEO_STATUSES.PROCESSING) return <ProcessingVideo />;
  if (status === VIDEO_STATUSES.QUEUED) return <QueuedVideo />;
  // Checked before the thumbnail, so a deleted workout shows this notice even if its definition is
  // still in the store.
  if (error === ERRORS.ENTRY_DELETED) {
    return (
      <TemplateNullScreen description="" title={strings.nullScreen.deletedWorkout.title}>
        <Icon color={gray} icon={icons.farVideoSlash} size={32} />
      </TemplateNullScreen>
    );
  }
  // This is `undefined` without a definition or when no exercise has a picture. A video workout
  // can still give an object without a source, so the next line tests `source` and not just the
  // object.
  const picture = workout && getWorkoutThumbnail(workout, mediaSexPreference);
  if (picture?.source) return <Image {...picture} resizeMode="cover" style={styles.picture} />;
  return (
    <View style={styles.area}>
      {workout || error ? <Icon color={gray} icon={icons.farDumbell} size={32} /> : <ActivityIndicator color={gray} />}
    </View>
  );
};

const { gray, lightGray3 } = colorTable.colors;

const styles = StyleSheet.create({
  picture: { width: '100%', height: 160 },
  area: { height: 160, alignItems: 'center', justifyContent: 'center', backgroundColor: lightGray3 },
});
