import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { type ImageSourcePropType, type ImageStyle, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { defineQuality, extractVideoUri, isVideoReady } from '@/common/video/videoHelpers';
import { cancelUpload, retryUpload } from '@/core/appEvents/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import { VideoRecord } from '@/feature/people/trainerVideos/components/VideoRecord';
import { VideoUploadPreview } from '@/feature/people/trainerVideos/components/VideoUploadPreview';
import type { TrainerVideo } from '@/feature/people/trainerVideos/kinds';
import { useVideoMenu } from '@/ui/camera/useVideoMenu';
import { useVideoSource } from '@/ui/camera/useVideoSource';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { ScrollView } from '@/ui/screen/ScrollView';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import { ProcessingVideo } from '@/ui/video/status/ProcessingVideo';

const texts = strings.manageExercise;
const { FailedToUpload, Processing, Uploading } = ProcessingVideo.Type;
/** The time in milliseconds between two checks whether the video is ready. The server's push message may not arrive. */
const PAUSE = 5000;

/**
 * Returns the video's record, its upload, and `way`. `way` tells what the screen shows instead of the video, such as
 * "processing", and is `undefined` if the video is ready.
 */
const useWay = (video: TrainerVideo) => {
  const { processing } = useAppSelector(video.getProgress);
  const upload = useAppSelector(({ uploader }) => getItemsByType(uploader, video.type).at(0));
  const record = useAppSelector(video.getVideo);
  const way = () => {
    if (upload) return upload.failed ? FailedToUpload : Uploading;
    return processing || (record && !isVideoReady(record)) ? Processing : undefined;
  };
  return { way: way(), upload, record: record ?? undefined };
};

type Props = {
  video: TrainerVideo;
  title: string;
  /** Explains what the video is for. */
  explanation: ReactNode;
  buttonText?: string;
  /** True if the user can also choose a video from the device's library. */
  mayPick?: boolean;
  phone: { imageSource: ImageSourcePropType; imageStyle: ImageStyle; videoStyle: ViewStyle };
};

/**
 * The screen for one of a trainer's two videos: recording it, the progress of its upload, and the preview of what clients see.
 */
export const TrainerVideoScreen = ({ video, title, explanation, buttonText, mayPick = false, phone }: Props) => {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const { appBar } = useTheme();
  const { way, upload, record } = useWay(video);
  const { inProgress = false } = useAppSelector(video.getProgress);
  const chosenQuality = useAppSelector(User.mobileVideoQuality);
  const connectionType = useAppSelector((state) => state.connectionType);
  /** True while the user replaces an existing video. */
  const [addVideo, setAddVideo] = useState(false);
  const [playVideo, setPlayVideo] = useState(false);

  useEffect(() => {
    if (isFocused) dispatch(video.update());
  }, [dispatch, isFocused, video]);
  const isWaiting = isFocused && way === Processing;
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setInterval(() => dispatch(video.update()), PAUSE);
    return () => clearInterval(timer);
  }, [dispatch, isWaiting, video]);

  const { recorder, isPreparing, ...source } = useVideoSource(
    (file) => {
      setAddVideo(false);
      dispatch(video.recorded(file));
    },
    { limits: video.limits, outlivesScreen: true },
  );
  const choose = useVideoMenu(source);

  const uri = extractVideoUri(defineQuality(chosenQuality, connectionType), record);
  const isStart = addVideo || (!way && !uri);
  const id = record?.id;
  const remove = () => {
    if (upload) dispatch(cancelUpload({ id: upload.id }));
    else if (id) dispatch(video.remove(id));
  };
  const openMenu = buildActionSheet(
    [
      { option: texts.replaceVideo, action: () => setAddVideo(true) },
      {
        option: texts.removeVideo,
        action: () => showDeleteAlert(remove, texts.removeVideoTitle),
        hide: !upload && !id,
        destructive: true,
      },
      { option: texts.cancel },
    ],
    useActionSheet(),
  );
  const goBack = () => {
    if (addVideo) setAddVideo(false);
    else dispatch(navigateBack());
    return true;
  };

  const draw = () => {
    if (isStart) {
      return (
        <VideoRecord buttonText={buttonText} onStart={mayPick ? choose : source.takeVideo}>
          {explanation}
        </VideoRecord>
      );
    }
    if (way) {
      const retry = () => upload && dispatch(retryUpload({ id: upload.id }));
      return <ProcessingVideo onRetry={way === FailedToUpload ? retry : undefined} type={way} />;
    }
    return (
      <ScrollView contentContainerStyle={styles.preview}>
        <VideoUploadPreview
          {...phone}
          key={uri}
          onChangeState={({ paused }) => paused !== undefined && setPlayVideo(!paused)}
          paused={!playVideo}
          uri={uri}
          videoPreview={record?.thumbnailUrls?.hd}
          videoType={record?.storageType}
        />
      </ScrollView>
    );
  };

  return (
    <View style={[styles.screen, { backgroundColor: appBar.backgroundColor }]}>
      {addVideo && !recorder && <BackHardwareHandler onBack={goBack} />}
      <Header
        {...buildHeaderProps({
          headerTitle: title,
          headerLeft: <BackButton onPress={goBack} />,
          headerRight: !isStart && <MoreButton onPress={openMenu} />,
        })}
      />
      <Card>
        {draw()}
        <ProgressLayoutOverlay refreshing={isPreparing} />
        <FullScreenLoader inProgress={inProgress} />
      </Card>
      {recorder}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  preview: { flexGrow: 1, justifyContent: 'center', paddingVertical: 24 },
});
