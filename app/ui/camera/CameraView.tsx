import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { Camera } from '@/platform/camera/Camera';
import { cropToSquare } from '@/platform/camera/cropToSquare';
import type { CameraError, CameraHandle, CodeType, LocalFile, Photo } from '@/platform/camera/types';
import { holdRestart } from '@/platform/restart/holdRestart';
import {
  CameraConstants,
  type CameraResponse,
  type CameraType,
  type FlashMode,
  type OutputOrientation,
  type PhysicalDevice,
  type TorchMode,
} from '@/ui/camera/cameraConstants';
import { runtimeErrorHandler } from '@/ui/camera/runtimeErrorHandler';
import { useMaxVideoDuration } from '@/ui/camera/useMaxVideoDuration';
import { useOrientation } from '@/ui/screen/orientation';

export { CameraConstants };

const { ERROR, SUCCESS } = CameraConstants.RESPONSE_STATUS;

export type PreviewOrientation = 'portrait' | 'landscape';
/** A recorded video. `duration` is in seconds. */
export type RecordedVideo = LocalFile & { duration: number };
type RecordingOptions = {
  /** The recording stops after this number of seconds. Without it there is no limit. */
  maxDuration?: number | null;
  /** Called when the recording really starts. Before that, the camera may need a moment, or the user's permission. */
  onStart?: () => void;
};

/* These promises never reject. After an error they resolve with an error status, and the user has already seen a message. */
export type CameraViewHandle = {
  takePhoto: (options: { flash: FlashMode }) => Promise<CameraResponse<Photo>>;
  /** Resolves when the recording has stopped. */
  recordVideo: (options?: RecordingOptions) => Promise<CameraResponse<RecordedVideo>>;
  stopRecording: () => void;
};

type Props = {
  ref?: Ref<CameraViewHandle>;
  type: CameraType;
  photo?: boolean;
  video?: boolean;
  /** With 1 the photos are cropped to squares. Without this prop they aren't cropped. */
  photoAspectRatio?: number;
  outputOrientation?: OutputOrientation;
  onPreviewOrientationChanged?: (orientation: PreviewOrientation) => void;
  /** Called when the camera is ready, also after switching to the other camera. */
  onInitialized?: (camera: { hasFlash: boolean }) => void;
  torch?: TorchMode;
  physicalDevices?: PhysicalDevice[];
  codeScannerTypes?: readonly CodeType[];
  onCodeScanned?: (codes: { value: string }[]) => void;
  style?: StyleProp<ViewStyle>;
};

/** Shows the live picture of the camera. The camera is off while another screen is in front. */
export const CameraView = ({
  ref,
  type,
  photo = false,
  video = false,
  photoAspectRatio,
  outputOrientation = CameraConstants.OUTPUT_ORIENTATION.PREVIEW,
  onPreviewOrientationChanged,
  onInitialized,
  torch = CameraConstants.TORCH_MODE.OFF,
  physicalDevices,
  codeScannerTypes,
  onCodeScanned,
  style,
}: Props) => {
  const camera = useRef<CameraHandle>(null);
  const isInFront = useIsInFront();
  const { maxDurationStart, maxDurationFinish } = useMaxVideoDuration();
  const isForVideo = video && !photo;
  // Prevents automatic restarts of the app while the camera is open for videos, because a restart would lose the recording.
  // The app restarts to load a newer version, for example.
  useEffect(() => (isForVideo ? holdRestart() : undefined), [isForVideo]);

  const failed = (error: CameraError): CameraResponse<never> => {
    // The camera may report an error after the user has left it. Such an error isn't shown.
    if (camera.current) runtimeErrorHandler(error);
    return { status: ERROR, error };
  };
  useImperativeHandle(ref, () => ({
    takePhoto: async ({ flash }) => {
      try {
        const taken = await camera.current!.takePhoto(flash);
        return { status: SUCCESS, data: photoAspectRatio === 1 ? await cropToSquare(taken.path) : taken };
      } catch (error) {
        return failed(error as CameraError);
      }
    },
    recordVideo: async ({ maxDuration, onStart } = {}) => {
      let startedAt = 0;
      const begin = () => {
        startedAt = Date.now();
        if (maxDuration) maxDurationStart(maxDuration, () => camera.current?.stopRecording());
        onStart?.();
      };
      try {
        const file = await camera.current!.record(begin);
        return { status: SUCCESS, data: { ...file, duration: (Date.now() - startedAt) / 1000 } };
      } catch (error) {
        return failed(error as CameraError);
      } finally {
        maxDurationFinish();
      }
    },
    stopRecording: () => camera.current?.stopRecording(),
  }));

  const orientation = useOrientation();
  const reportOrientation = useEffectEvent((turned: PreviewOrientation) => onPreviewOrientationChanged?.(turned));
  useEffect(() => reportOrientation(orientation === 'LANDSCAPE' ? 'landscape' : 'portrait'), [orientation]);

  if (!isInFront) return <View style={style} />;
  return (
    <Camera
      codeTypes={codeScannerTypes && [...codeScannerTypes]}
      facing={type}
      followsDevice={outputOrientation === CameraConstants.OUTPUT_ORIENTATION.DEVICE}
      hasTorch={torch === CameraConstants.TORCH_MODE.ON}
      hasWideLens={physicalDevices?.includes(CameraConstants.PHYSICAL_DEVICE.ULTRA_WIDE_ANGLE)}
      mode={isForVideo ? 'video' : 'photo'}
      onCode={(value) => onCodeScanned?.([{ value }])}
      onError={runtimeErrorHandler}
      onReady={onInitialized}
      ref={camera}
      style={style}
    />
  );
};
