/*
 * Gives a component two ways to get a video, which meet in `prepare`: it runs the file through
 * `videoRNThumbnail` and hands the result to `onVideo`. Recording asks for permissions, then sets
 * `isRecording`, which turns `recorder` into an element that the component has to render. A picked
 * file is checked against the limits first, while the recorder receives the limits as props.
 */
import { Portal } from '@gorhom/portal';
import { type ReactElement, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VideoFile } from '@/common/video/types';
import { checkVideoLimits, videoRNThumbnail } from '@/common/video/videoFiles';
import { crashLogger } from '@/core/errors/crashLogger';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { launchImageLibrary, VIDEO_OPTIONS } from '@/platform/photoLibrary/photoLibrary';
import { STATUS } from '@/platform/photoLibrary/types';
import type { CameraType } from '@/ui/camera/cameraConstants';
import { CameraControlsWithHooks } from '@/ui/camera/controls/CameraControlsWithHooks';
import { isVideoFile } from '@/ui/camera/controls/isVideoFile';
import { requestCameraVideoPermissions } from '@/ui/camera/requestCameraPermission';

const { cancel, ok, pickAgain } = strings.manageExercise;
const { unreadable } = strings.videoUpload;

export type VideoLimits = {
  /** In seconds. */
  maxDuration?: number;
  /**
   * Passed only to the recorder. The check of a picked video doesn't receive it.
   */
  orientation?: string;
};

type Options = {
  limits?: VideoLimits;
  /** The camera that is selected when the recorder opens. */
  cameraType?: CameraType;
  /** Passes the video to `onVideo` even if the user leaves the screen before the video is ready. */
  outlivesScreen?: boolean;
};

/** Lets the user record a video or select one from the library. Shows a message if the video can't be used. */
export const useVideoSource = (
  onVideo: (video: VideoFile) => void,
  { limits = {}, cameraType = 'front', outlivesScreen = false }: Options = {},
) => {
  const [isRecording, setRecording] = useState(false);
  const [isPreparing, setPreparing] = useState(false);
  // A ref rather than state, because `prepare` reads it after an `await` and needs the current
  // value, not the one from its own render.
  const isLeft = useRef(false);
  useEffect(() => {
    // Strict Mode runs an effect, its cleanup and the effect again in development. Without this
    // reset the ref would stay true, and finished videos would be dropped.
    isLeft.current = false;
    return () => {
      isLeft.current = true;
    };
  }, []);

  // Handles its own failures, so callers may leave it without `await`.
  const prepare = async (file: VideoFile) => {
    setPreparing(true);
    try {
      const video = await videoRNThumbnail(file);
      if (outlivesScreen || !isLeft.current) onVideo(video);
    } catch (error) {
      crashLogger.recordError(error);
      alert.show({ title: unreadable.title, message: unreadable.text });
    } finally {
      setPreparing(false);
    }
  };

  const pickVideo = async () => {
    // `isPreparing` is also true while the library is open.
    setPreparing(true);
    const { status, data } = await launchImageLibrary(VIDEO_OPTIONS);
    setPreparing(false);
    if (status === STATUS.ERROR) alert.show({ title: unreadable.title, message: unreadable.text });
    if (!data) return;
    // Without a maximum, infinity is passed, so no length exceeds it.
    const { supported, lowPixelVideo, message } = checkVideoLimits(
      data,
      limits.maxDuration ?? Number.POSITIVE_INFINITY,
    );
    // An unsupported video ends here. The second button starts the whole selection again, so the
    // next file is checked too.
    if (!supported) {
      alert.show({
        title: message?.title,
        message: message?.text,
        buttons: [
          { text: cancel, style: 'cancel' },
          { text: pickAgain, onPress: pickVideo },
        ],
        cancelable: false,
      });
      return;
    }
    // A low resolution is only a warning: preparation goes on while the message is open.
    if (lowPixelVideo && message) alert.show({ title: message.title, message: message.text, buttons: [{ text: ok }] });
    await prepare(data);
  };

  const recorder: ReactElement | null = isRecording ? (
    <Portal>
      <View style={StyleSheet.absoluteFill}>
        <CameraControlsWithHooks
          cameraType={cameraType}
          maxDuration={limits.maxDuration}
          onCancel={() => setRecording(false)}
          onFinish={(file) => {
            setRecording(false);
            // The recorder can also return a photo, which is ignored here.
            if (isVideoFile(file)) prepare(file);
          }}
          orientation={limits.orientation}
        />
      </View>
    </Portal>
  ) : null;

  return {
    // The statuses aren't read: the recorder opens whenever the callback is called.
    takeVideo: () => requestCameraVideoPermissions(() => setRecording(true)),
    pickVideo,
    /** The element that shows the camera above all screens. The calling component must render it. */
    recorder,
    isPreparing,
  };
};
