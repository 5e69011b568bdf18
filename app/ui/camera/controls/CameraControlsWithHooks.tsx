import { useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View, type ViewStyle } from 'react-native';
import { Directions, Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';
import { colorTable } from '@/common/theme/colorTable';
import { keepAwake } from '@/platform/keepAwake/keepAwake';
import { CameraConstants, CameraView, type CameraViewHandle, type PreviewOrientation } from '@/ui/camera/CameraView';
import type { CameraType, FlashMode } from '@/ui/camera/cameraConstants';
import { ControlsPanelWithHooks } from '@/ui/camera/controls/ControlsPanelWithHooks';
import { FLASH_CONTROLS_HEIGHT, FlashControls } from '@/ui/camera/controls/FlashControls';
import { MediaTypeSwitchWithHooks } from '@/ui/camera/controls/MediaTypeSwitchWithHooks';
import {
  type CameraStep,
  CONTROLS_MEDIA_TYPE,
  type ControlsMediaType,
  cameraSteps,
  type TakenFile,
  type TakenVideo,
} from '@/ui/camera/controls/types';
import { VideoPreview } from '@/ui/camera/controls/VideoPreview';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { usePauseWhenCovered, useTurningScreen } from '@/ui/video/playback';

const { CAMERA_TYPE, FLASH_MODE, OUTPUT_ORIENTATION, RESPONSE_STATUS } = CameraConstants;
const { PHOTO, VIDEO } = CONTROLS_MEDIA_TYPE;
const { cameraPreview, finishRecording, recording, videoPreview } = cameraSteps;

type Props = {
  onFinish: (file: TakenFile) => void;
  onCancel: () => void;
  /** The media type that is selected at first. */
  mediaType?: ControlsMediaType;
  allowSwitchMediaType?: boolean;
  /** The maximum length of a recording, in seconds. With 0 or null there is no limit, and the progress ring stays empty. */
  maxDuration?: number | null;
  cameraType?: CameraType;
  /** If given, photos and videos are rotated by how the screen is drawn. Otherwise by how the phone is held. */
  orientation?: string;
};

/** A full-screen camera that takes a photo, or records a video and plays it. */
export const CameraControlsWithHooks = ({
  onFinish,
  onCancel,
  mediaType: firstMediaType = VIDEO,
  allowSwitchMediaType = false,
  maxDuration = 30,
  cameraType = CAMERA_TYPE.FRONT,
  orientation: wantedOrientation,
}: Props) => {
  const camera = useRef<CameraViewHandle>(null);
  const isTaking = useRef(false);
  const [front, setFront] = useState(cameraType === CAMERA_TYPE.FRONT);
  const [step, setStep] = useState<CameraStep>(cameraPreview);
  const [startedAt, setStartedAt] = useState<number>();
  const [duration, setDuration] = useState(0);
  const [fileInfo, setFileInfo] = useState<TakenVideo>();
  const [orientation, setOrientation] = useState<PreviewOrientation>('portrait');
  const [mediaType, setMediaType] = useState(firstMediaType);
  const [deviceHasFlash, setDeviceHasFlash] = useState(false);
  const [flashMode, setFlashMode] = useState<FlashMode>(FLASH_MODE.AUTO);
  const { top, left } = useSafeAreaInsets();
  useTurningScreen();
  useEffect(keepAwake, []);
  // Ask before the camera closes, because the video would be lost. During a recording, also ask before another screen covers the
  // camera, because iPhones then discard the recording.
  const isFilmed = step !== cameraPreview;
  const leave = useUnsaved(() => isFilmed, { isOverScreens: step === recording || undefined });
  useNoSwipe(isFilmed);
  usePauseWhenCovered(() => step === videoPreview && setStep(finishRecording));

  useEffect(() => {
    if (!startedAt) return;
    const timer = setInterval(() => setDuration((Date.now() - startedAt) / 1000), 100);
    return () => clearInterval(timer);
  }, [startedAt]);

  const isVideo = mediaType === VIDEO;
  const screenRotated = orientation === 'landscape';

  /** Runs `work`, which takes a photo or a video. Does nothing while another one is still being taken. */
  const take = async (work: (view: CameraViewHandle) => Promise<void>) => {
    if (isTaking.current || !camera.current) return;
    isTaking.current = true;
    try {
      await work(camera.current);
    } finally {
      isTaking.current = false;
    }
  };
  const takePhoto = () =>
    take(async (view) => {
      const response = await view.takePhoto({ flash: deviceHasFlash ? flashMode : FLASH_MODE.OFF });
      if (response.status === RESPONSE_STATUS.SUCCESS && camera.current)
        onFinish({ ...response.data, mediaType: PHOTO });
    });
  const startRecording = () =>
    take(async (view) => {
      setStep(recording);
      const response = await view.recordVideo({ maxDuration, onStart: () => setStartedAt(Date.now()) });
      setStartedAt(undefined);
      setDuration(0);
      if (response.status === RESPONSE_STATUS.SUCCESS) {
        setFileInfo({ ...response.data, mediaType: VIDEO });
        setStep(finishRecording);
      } else {
        setStep(cameraPreview);
      }
    });

  const retake = () => {
    setFileInfo(undefined);
    setStep(cameraPreview);
  };
  const onBack = () => {
    if (step === videoPreview) setStep(finishRecording);
    else leave(onCancel);
    return true;
  };

  const swipeTo = (directions: number, type: ControlsMediaType) =>
    Gesture.Fling()
      .direction(directions)
      .enabled(allowSwitchMediaType && step === cameraPreview)
      .runOnJS(true)
      .onEnd(() => setMediaType(type));
  const swipes = Gesture.Race(
    swipeTo(Directions.RIGHT | Directions.UP, VIDEO),
    swipeTo(Directions.LEFT | Directions.DOWN, PHOTO),
  );
  const flashPlace: ViewStyle = screenRotated
    ? { top: 0, bottom: 0, left: 0, width: FLASH_CONTROLS_HEIGHT + left, paddingLeft: left, paddingVertical: 16 }
    : { top: 0, left: 0, right: 0, height: FLASH_CONTROLS_HEIGHT + top, paddingTop: top, paddingHorizontal: 16 };

  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      <BackHardwareHandler onBack={onBack} onCalledAway={onCancel} />
      {!fileInfo && (
        <GestureDetector gesture={swipes}>
          <View style={[styles.camera, screenRotated ? styles.besideStrip : styles.belowStrip]}>
            <CameraView
              onInitialized={({ hasFlash }) => setDeviceHasFlash(hasFlash)}
              onPreviewOrientationChanged={setOrientation}
              outputOrientation={wantedOrientation ? OUTPUT_ORIENTATION.PREVIEW : OUTPUT_ORIENTATION.DEVICE}
              photo={!isVideo}
              ref={camera}
              style={styles.camera}
              type={front ? CAMERA_TYPE.FRONT : CAMERA_TYPE.BACK}
              video={isVideo}
            />
          </View>
        </GestureDetector>
      )}
      {fileInfo && (
        <VideoPreview
          onBack={onBack}
          onChangeState={({ paused }) => setStep(paused ? finishRecording : videoPreview)}
          onPlayVideo={() => setStep(videoPreview)}
          playVideo={step === videoPreview}
          showPlayButton={step === finishRecording}
          uri={fileInfo.uri}
        />
      )}
      {step !== videoPreview && (
        <ControlsPanelWithHooks
          isVideo={isVideo}
          onCameraRotate={() => setFront(!front)}
          onCancel={onCancel}
          onRetake={retake}
          onStop={() => camera.current?.stopRecording()}
          onTake={isVideo ? startRecording : takePhoto}
          onUseVideo={() => fileInfo && onFinish(fileInfo)}
          progress={maxDuration ? duration / maxDuration : 0}
          screenRotated={screenRotated}
          step={step}
        />
      )}
      {allowSwitchMediaType && (
        <MediaTypeSwitchWithHooks
          mediaType={mediaType}
          onSwitchMediaType={setMediaType}
          screenRotated={screenRotated}
          visible={step === cameraPreview}
        />
      )}
      {!isVideo && deviceHasFlash && (
        <View style={[styles.flash, flashPlace]}>
          <FlashControls
            flashMode={flashMode}
            onFlashAuto={() => setFlashMode(FLASH_MODE.AUTO)}
            onFlashOff={() => setFlashMode(FLASH_MODE.OFF)}
            onFlashOn={() => setFlashMode(FLASH_MODE.ON)}
            screenRotated={screenRotated}
          />
        </View>
      )}
    </View>
  );
};

const { black, cameraControlsBackground } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: black },
  camera: { flex: 1 },
  belowStrip: { marginVertical: FLASH_CONTROLS_HEIGHT },
  besideStrip: { marginHorizontal: FLASH_CONTROLS_HEIGHT },
  flash: { position: 'absolute', backgroundColor: cameraControlsBackground },
});
