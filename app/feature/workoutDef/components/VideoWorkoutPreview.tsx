import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { buildSource } from '@/common/workouts/exercisePictures';
import type { Workout } from '@/common/workouts/types';
import { Duration } from '@/feature/workoutDef/components/Duration';
import { Instructions } from '@/feature/workoutDef/components/Instructions';
import { PreviewHeader } from '@/feature/workoutDef/components/PreviewHeader';
import { ListDivider } from '@/ui/list/ListDivider';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { videoHeight } from '@/ui/video/videoHeight';

/** A workout that is done along with its video. */
export const VideoWorkoutPreview = ({ workout, children }: { workout: Workout; children: ReactNode }) => (
  <ScrollView contentContainerStyle={styles.content}>
    <View style={styles.picture}>
      <ImagePlaceHolder source={buildSource(workout.media, 'hd', undefined, true).source} />
    </View>
    <PreviewHeader name={workout.name} />
    <ListDivider />
    {children}
    <ListDivider />
    <Duration showStartOver={false} workout={workout} />
    <ListDivider />
    <Instructions instructions={workout.instructions} />
  </ScrollView>
);

const styles = StyleSheet.create({
  content: { paddingBottom: 112 },
  picture: { height: videoHeight },
});
