import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { defineQuality, extractLoopVideoUri, extractVideoUri, isLoopingVideo } from '@/common/video/videoHelpers';
import { isSystemCardio } from '@/common/workouts/cardioActivities';
import { calendarIcons } from '@/common/workouts/cardioImages';
import { retryUpload } from '@/core/appEvents/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { ImageBlock } from '@/feature/training/exerciseDetails/components/ImageBlock';
import { AddVideo } from '@/feature/training/exerciseLibrary/edit/components/AddVideo';
import { ImagePlaceholder } from '@/feature/training/exerciseLibrary/edit/components/ImagePlaceholder';
import { exerciseUpload, isVideoProcessing } from '@/feature/training/exerciseLibrary/edit/selectors';
import type { EditedExercise } from '@/feature/training/exerciseLibrary/edit/types';
import { exerciseUploadPreview } from '@/feature/training/exerciseLibrary/selectors';
import { BreakPoint } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { ProcessingVideo } from '@/ui/video/status/ProcessingVideo';
import { VideoInline } from '@/ui/video/VideoInline';
import { videoHeight } from '@/ui/video/videoHeight';

type Props = { exercise: EditedExercise & { id: number }; editable: boolean; onAddVideo: () => void };

const { uploading } = strings.processingVideo;

const OnTheWay = ({ uri = '', text }: { uri?: string; text: string }) => (
  <ImagePlaceholder source={{ uri }}>
    <AnimatedLabel style={styles.state}>{text}</AnimatedLabel>
  </ImagePlaceholder>
);

/** The video of an exercise, or the progress of its upload and processing. */
export const OwnVideo = ({ exercise, editable, onAddVideo }: Props) => {
  const { id, media, videoType, videoUrl } = exercise;
  const dispatch = useDispatch();
  const upload = useAppSelector((state) => exerciseUpload(state, id));
  const sex = useAppSelector(User.mediaSexPreference);
  const chosenQuality = useAppSelector(User.mobileVideoQuality);
  const connectionType = useAppSelector((state) => state.connectionType);

  if (upload?.failed) {
    return (
      <View style={styles.status}>
        <ProcessingVideo
          onRetry={() => dispatch(retryUpload({ id: upload.id }))}
          type={ProcessingVideo.Type.FailedToUpload}
        />
      </View>
    );
  }
  if (upload) return <OnTheWay text={uploading.title} uri={exerciseUploadPreview(upload).uri} />;
  if (isVideoProcessing(exercise)) {
    return (
      <View style={styles.status}>
        <ProcessingVideo />
      </View>
    );
  }
  if (isSystemCardio(id)) return <ImageBlock exerciseImage={calendarIcons[id]} height={videoHeight} />;

  const quality = defineQuality(chosenQuality, connectionType);
  const own = isLoopingVideo(media, sex)
    ? extractLoopVideoUri(media, sex, quality)
    : extractVideoUri(quality, media, sex);
  const uri = own ?? (videoType === 'youtube' ? videoUrl : undefined);
  if (uri && videoType !== 'none') {
    return (
      <VideoInline
        eventFrom={EVENT_FROM.EXERCISE}
        key={uri}
        media={media}
        mediaSexPreference={sex}
        style={styles.player}
        uri={uri}
        videoType={videoType}
      />
    );
  }
  return editable ? <AddVideo onAddVideo={onAddVideo} /> : null;
};

const { blackWithOpacity, white } = colorTable.colors;

const styles = StyleSheet.create({
  state: { padding: 12, color: white, fontSize: 15, textAlign: 'center', backgroundColor: blackWithOpacity },
  status: { height: 320, backgroundColor: white },
  player: { alignSelf: 'center', maxWidth: BreakPoint.LG },
});
