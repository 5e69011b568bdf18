import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { crashLogger } from '@/core/errors/crashLogger';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openCommentFileScreen } from '@/feature/community/messenger/actions/media';
import { cameraClosed, cameraContext } from '@/feature/community/messenger/components/thread/contexts';
import { photoMedia, videoMedia } from '@/feature/community/messenger/takenMedia';
import type { MediaData } from '@/feature/community/messenger/types';
import { alert } from '@/platform/alert/alert';
import { stillOf } from '@/platform/video/stillOf';
import { CameraControlsWithHooks } from '@/ui/camera/controls/CameraControlsWithHooks';
import { isVideoFile } from '@/ui/camera/controls/isVideoFile';
import { CONTROLS_MEDIA_TYPE, type TakenFile, type TakenVideo } from '@/ui/camera/controls/types';
import { useReadContextValue, useSetContextValue } from '@/ui/kit/contextValue/useContextValue';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';

type Props = {
  /** Left out if there is no thread yet. Then the photo or video goes to the clients who are selected for a new message. */
  threadId?: number;
};

const Camera = ({ threadId, closeCamera }: Props & { closeCamera: () => void }) => {
  const dispatch = useDispatch();
  const [isPreparing, setPreparing] = useState(false);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const show = (mediaData: MediaData) => {
    dispatch(openCommentFileScreen({ threadId, mediaData }));
    closeCamera();
  };
  const prepare = async (video: TakenVideo) => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MESSENGER_VIDEO_DURATION, { duration: Math.round(video.duration) }));
    setPreparing(true);
    try {
      const still = await stillOf(video.uri);
      if (isOpen.current) show(videoMedia(video, still));
    } catch (error) {
      // If the recorded video can't be read, the camera stays open, so that the user can try again or record a new one.
      crashLogger.recordError(error);
      setPreparing(false);
      alert.show({ title: strings.videoUpload.unreadable.title });
    }
  };
  const finish = (file: TakenFile) => (isVideoFile(file) ? prepare(file) : show(photoMedia(file)));
  return (
    <View style={styles.screen}>
      <CameraControlsWithHooks
        allowSwitchMediaType
        cameraType="back"
        maxDuration={appConstants.messengerMaxVideoDuration}
        mediaType={CONTROLS_MEDIA_TYPE.PHOTO}
        onCancel={closeCamera}
        onFinish={finish}
      />
      <FullScreenLoader inProgress={isPreparing} type={FullScreenLoader.Type.Media} />
    </View>
  );
};

/** Takes a photo or a video for the thread. */
export const CameraOverlay = ({ threadId }: Props) => {
  const { cameraVisible } = useReadContextValue(cameraContext);
  const setCamera = useSetContextValue(cameraContext);
  return cameraVisible && <Camera closeCamera={() => setCamera(cameraClosed)} threadId={threadId} />;
};

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colorTable.colors.white },
});
