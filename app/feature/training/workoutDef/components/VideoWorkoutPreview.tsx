import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { VIDEO_STATUSES } from '@/common/video/types';
import { isVideoReady } from '@/common/video/videoHelpers';
import { buildSource } from '@/common/workouts/exercisePictures';
import type { DailyWorkout, Workout } from '@/common/workouts/types';
import { AdditionalStats } from '@/feature/training/workoutDef/components/AdditionalStats';
import { Duration } from '@/feature/training/workoutDef/components/Duration';
import { Instructions } from '@/feature/training/workoutDef/components/Instructions';
import { PreviewFeed } from '@/feature/training/workoutDef/components/PreviewFeed';
import { PreviewHeader } from '@/feature/training/workoutDef/components/PreviewHeader';
import { ListDivider } from '@/ui/list/ListDivider';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { videoHeight } from '@/ui/video/videoHeight';
import { ProcessingVideo } from '@/ui/video/workout/ProcessingVideo';
import { QueuedVideo } from '@/ui/video/workout/QueuedVideo';

type Props = {
  workout: Workout &
    Partial<Pick<DailyWorkout, 'status' | 'trackingStats' | 'startTime' | 'workDuration' | 'messageID'>>;
  /** The id of the message that contains the workout. */
  messageID?: number | null;
  children: ReactNode;
};

/** Shows the preview image of the video, or why the video can't be played yet. */
const Picture = ({ media }: Pick<Workout, 'media'>) => {
  if (media?.status === VIDEO_STATUSES.QUEUED) return <QueuedVideo style={styles.picture} />;
  if (!isVideoReady(media)) return <ProcessingVideo style={styles.picture} />;
  return (
    <View style={styles.picture}>
      <ImagePlaceHolder source={buildSource(media, 'hd', undefined, true).source} />
    </View>
  );
};

/** The preview of a video workout. */
export const VideoWorkoutPreview = ({ workout, messageID, children }: Props) => (
  <ScrollView contentContainerStyle={styles.content}>
    <Picture media={workout.media} />
    <PreviewHeader name={workout.name} status={workout.status} />
    <ListDivider />
    {children}
    <ListDivider />
    <Duration showStartOver={false} workout={workout} />
    <ListDivider />
    <PreviewFeed messageID={messageID ?? workout.messageID} status={workout.status} />
    <Instructions instructions={workout.instructions} />
    <AdditionalStats {...workout} withTopDivider={Boolean(workout.instructions)} />
  </ScrollView>
);

const styles = StyleSheet.create({
  content: column,
  picture: { height: videoHeight },
});
