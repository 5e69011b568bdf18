import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { PureButton } from '@/ui/buttons/PureButton';
import { cameraControlsImages } from '@/ui/camera/controls/images';
import { RecordingRing } from '@/ui/camera/controls/RecordingRing';
import { type CameraStep, cameraSteps } from '@/ui/camera/controls/types';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** The panel's height in portrait and its width in landscape, without the safe area. */
export const CONTROLS_PANEL_HEIGHT = 128;

type Props = {
  step: CameraStep;
  onTake: () => void;
  onCameraRotate: () => void;
  onStop?: () => void;
  onCancel?: () => void;
  onRetake?: () => void;
  onUseVideo?: () => void;
  /** The recorded part of the maximum length, from 0 to 1. */
  progress?: number | null;
  screenRotated?: boolean;
  isVideo?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The buttons of the camera. They are at the bottom of the screen, or at the right if the phone is in landscape. */
export const ControlsPanelWithHooks = ({
  step,
  onTake,
  onCameraRotate,
  onStop,
  onCancel,
  onRetake,
  onUseVideo,
  progress = null,
  screenRotated = false,
  isVideo = false,
  style,
}: Props) => {
  const { bottom, right } = useSafeAreaInsets();
  const place: ViewStyle = screenRotated
    ? { top: 0, bottom: 0, right: 0, width: CONTROLS_PANEL_HEIGHT + right, paddingRight: right }
    : { left: 0, right: 0, bottom: 0, height: CONTROLS_PANEL_HEIGHT + bottom, paddingBottom: bottom };

  const cells = (...contents: ReactNode[]) => (
    <View style={[styles.cells, screenRotated ? styles.column : styles.row]}>
      {contents.map((content, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: only its position identifies a cell
        <View key={index} style={styles.cell}>
          {content}
        </View>
      ))}
    </View>
  );
  const text = (label: string, onPress?: () => void) => (
    <PureButton onPress={onPress} text={label} textColor="#fff" textSize={18} />
  );
  const { cancel, retake, useVideo } = strings.cameraControls;

  const contents: Record<CameraStep, () => ReactNode> = {
    cameraPreview: () =>
      cells(
        text(cancel, onCancel),
        <ImageButton
          accessibilityLabel={isVideo ? 'Record' : 'Take photo'}
          icon={cameraControlsImages.record}
          key="shutter"
          onPress={onTake}
          style={[styles.shutter, !isVideo && styles.photoShutter]}
          testID={TEST_ID.CAMERA.SHUTTER}
        />,
        <ImageButton
          accessibilityLabel="Switch camera"
          hitSlop={16}
          icon={cameraControlsImages.rotate}
          key="switch"
          onPress={onCameraRotate}
          style={styles.rotate}
          testID={TEST_ID.CAMERA.SWITCH}
        />,
      ),
    recording: () => (
      <View style={styles.recording}>
        <RecordingRing progress={progress ?? 0} />
        <View style={styles.stop}>
          <ImageButton
            accessibilityLabel="Stop"
            icon={cameraControlsImages.stop}
            onPress={onStop}
            style={styles.shutter}
            testID={TEST_ID.CAMERA.STOP}
          />
        </View>
      </View>
    ),
    finishRecording: () => cells(text(cancel, onCancel), text(retake, onRetake), text(useVideo, onUseVideo)),
    videoPreview: () => null,
  };

  return (
    <View style={[styles.panel, place, step !== cameraSteps.recording && styles.filled, style]}>
      {contents[step]()}
    </View>
  );
};

const styles = StyleSheet.create({
  panel: { position: 'absolute' },
  filled: { backgroundColor: colorTable.colors.cameraControlsBackground },
  cells: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly' },
  row: { flexDirection: 'row', paddingTop: 32 },
  column: { flexDirection: 'column-reverse', paddingLeft: 32 },
  cell: { minWidth: 74, minHeight: 74, alignItems: 'center', justifyContent: 'center' },
  shutter: { width: 74, height: 74 },
  photoShutter: { tintColor: colorTable.colors.cameraControl },
  rotate: { width: 36, height: 36 },
  recording: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  stop: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
