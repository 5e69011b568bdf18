import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { PureButton } from '@/ui/buttons/PureButton';
import { CameraConstants, type FlashMode } from '@/ui/camera/cameraConstants';
import { cameraControlsImages } from '@/ui/camera/controls/images';

export const FLASH_CONTROLS_HEIGHT = 56;

const { AUTO, OFF, ON } = CameraConstants.FLASH_MODE;
const icons = {
  [ON]: cameraControlsImages.flashOn,
  [OFF]: cameraControlsImages.flashOff,
  [AUTO]: cameraControlsImages.flashAuto,
};

type Props = {
  flashMode: FlashMode;
  onFlashOn: () => void;
  onFlashOff: () => void;
  onFlashAuto: () => void;
  screenRotated?: boolean;
  /** Opens the options to the left of the button, or above it in landscape. */
  reversed?: boolean;
  onMenuToggle?: (isOpen: boolean) => void;
};

/** Shows the current flash mode. A press shows the other modes. */
export const FlashControls = ({
  flashMode,
  onFlashOn,
  onFlashOff,
  onFlashAuto,
  screenRotated = false,
  reversed = false,
  onMenuToggle,
}: Props) => {
  const [isOpen, setOpen] = useState(false);
  const toggle = () => {
    setOpen(!isOpen);
    onMenuToggle?.(!isOpen);
  };
  const choice = (mode: FlashMode, text: string, choose: () => void) => (
    <PureButton
      onPress={() => {
        choose();
        toggle();
      }}
      text={text}
      textColor={mode === flashMode ? orange1 : white}
      textSize={16}
    />
  );
  const direction = `${screenRotated ? 'column' : 'row'}${reversed ? '-reverse' : ''}` as const;
  return (
    <View style={[styles.controls, { flexDirection: direction }]}>
      <ImageButton
        accessibilityLabel="Flash"
        hitSlop={10}
        icon={icons[flashMode]}
        onPress={toggle}
        style={styles.icon}
        testID="camera_flash"
      />
      {isOpen && choice(AUTO, strings.cameraControls.flashAuto, onFlashAuto)}
      {isOpen && choice(ON, strings.cameraControls.flashOn, onFlashOn)}
      {isOpen && choice(OFF, strings.cameraControls.flashOff, onFlashOff)}
    </View>
  );
};

const { orange1, white } = colorTable.colors;

const styles = StyleSheet.create({
  controls: { flex: 1, alignItems: 'center', gap: 32 },
  icon: { width: 28, height: 28 },
});
