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
/** `duration` is in seconds. */
export type RecordedVideo = LocalFile & { duration: number };
type RecordingOptions = {
  /** Seconds after which the recording stops by itself; nothing for no limit. */
  maxDuration?: number | null;
  /** The camera may need a moment, or the user's permission, before it records. */
  onStart?: () => void;
};

/* Neither rejects: the user has been told of an error when its response comes. */
export type CameraViewHandle = {
  takePhoto: (options: { flash: FlashMode }) => Promise<CameraResponse<Photo>>;
  /** Responds once the recording has stopped. */
  recordVideo: (options?: RecordingOptions) => Promise<CameraResponse<RecordedVideo>>;
  stopRecording: () => void;
};

type Props = {
  ref?: Ref<CameraViewHandle>;
  type: CameraType;
  photo?: boolean;
  video?: boolean;
  /** Photos are square with 1, and as the camera takes them otherwise. */
  photoAspectRatio?: number;
  outputOrientation?: OutputOrientation;
  onPreviewOrientationChanged?: (orientation: PreviewOrientation) => void;
  /** The camera is ready; also after a change to the other one. */
  onInitialized?: (camera: { hasFlash: boolean }) => void;
  torch?: TorchMode;
  physicalDevices?: PhysicalDevice[];
  codeScannerTypes?: readonly CodeType[];
  onCodeScanned?: (codes: { value: string }[]) => void;
  style?: StyleProp<ViewStyle>;
};

/** The app's camera: what it sees fills the view. It is off while another screen is in front. */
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
  // Nothing brings back what is being filmed.
  useEffect(() => (isForVideo ? holdRestart() : undefined), [isForVideo]);

  const failed = (error: CameraError): CameraResponse<never> => {
    // Whoever has left the camera isn't told that it ended.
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
  const tell = useEffectEvent((turned: PreviewOrientation) => onPreviewOrientationChanged?.(turned));
  useEffect(() => tell(orientation === 'LANDSCAPE' ? 'landscape' : 'portrait'), [orientation]);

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
