import { Portal } from '@gorhom/portal';
import { type ReactElement, type ReactNode, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { urlScheme } from '@/core/server/endpoints';
import { reach } from '@/core/server/reach';
import { useFileAddress } from '@/platform/files/useFileAddress';
import { VideoPlayer } from '@/platform/video/VideoPlayer';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { CameraConstants, CameraView } from '@/ui/camera/CameraView';
import { CameraControlsWithHooks } from '@/ui/camera/controls/CameraControlsWithHooks';
import { ControlsPanelWithHooks } from '@/ui/camera/controls/ControlsPanelWithHooks';
import { FlashControls } from '@/ui/camera/controls/FlashControls';
import { cameraControlsImages } from '@/ui/camera/controls/images';
import { isVideoFile } from '@/ui/camera/controls/isVideoFile';
import { CONTROLS_MEDIA_TYPE, cameraSteps, type TakenFile } from '@/ui/camera/controls/types';
import { ImageCropper } from '@/ui/camera/ImageCropper';
import { PhotoPreview } from '@/ui/camera/PhotoPreview';
import { ProfileImageButtonWrapper } from '@/ui/camera/ProfileImageButtonWrapper';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { Sp } from '@/ui/text/Typography';

const picture = () => reach(`${urlScheme.host}/media/jumpingJacks.png`);
const ignore = () => undefined;

const Taken = ({ file }: { file: TakenFile }) => {
  const address = useFileAddress(file.uri);
  const isVideo = isVideoFile(file);
  return (
    <View style={[styles.column, styles.inset]}>
      <Sp>
        {isVideo ? `A video of ${file.duration.toFixed(1)} seconds` : `A photo of ${file.width} × ${file.height}`}
      </Sp>
      <View style={styles.taken}>
        {address && isVideo && <VideoPlayer hasControls isPaused uri={address} />}
        {address && !isVideo && <Image resizeMode="contain" source={{ uri: address }} style={styles.whole} />}
      </View>
    </View>
  );
};

const Screens = () => {
  const [screen, setScreen] = useState<ReactElement>();
  const [file, setFile] = useState<TakenFile>();
  const close = () => setScreen(undefined);
  const finish = (taken: TakenFile) => {
    setFile(taken);
    close();
  };
  const both = { onCancel: close, onFinish: finish };
  const { PHOTO } = CONTROLS_MEDIA_TYPE;
  const screens = {
    'Take a photo': <CameraControlsWithHooks {...both} cameraType="back" mediaType={PHOTO} />,
    'Record three seconds': <CameraControlsWithHooks {...both} maxDuration={3} />,
    'Photo or video': <CameraControlsWithHooks {...both} allowSwitchMediaType cameraType="back" mediaType={PHOTO} />,
    'Check a photo': <PhotoPreview onCancel={close} onPick={close} onRetake={close} uri={picture()} />,
    'Take and crop a photo': (
      <ImageCropper onCancel={close} onCrop={(photo) => finish({ ...photo, mediaType: PHOTO })} />
    ),
  };
  return (
    <View style={styles.column}>
      <View style={styles.row}>
        {Object.entries(screens).map(([name, element]) => (
          <LinkButton key={name} onPress={() => setScreen(element)} text={name} />
        ))}
      </View>
      {file && <Taken file={file} key={file.uri} />}
      {screen && (
        <Portal>
          <View style={StyleSheet.absoluteFill} testID="cameraScreen">
            {screen}
          </View>
        </Portal>
      )}
    </View>
  );
};

const Scanner = () => {
  const [isOn, setOn] = useState(false);
  const [code, setCode] = useState<string>();
  return (
    <View style={[styles.column, styles.inset]}>
      <LinkButton onPress={() => setOn(!isOn)} text={isOn ? 'Close the scanner' : 'Scan a barcode'} />
      {isOn && (
        <CameraView
          codeScannerTypes={CameraConstants.CODE_SCANNER_TYPES.BARCODE}
          onCodeScanned={([first]) => setCode(first.value)}
          style={styles.taken}
          type={CameraConstants.CAMERA_TYPE.BACK}
        />
      )}
      {code && <Sp>{code}</Sp>}
    </View>
  );
};

const ProfilePicture = () => (
  <View style={styles.row}>
    {[false, true].map((disabled) => (
      <ProfileImageButtonWrapper disabled={disabled} id={1} key={String(disabled)}>
        <Image source={{ uri: picture() }} style={[styles.profile, disabled && styles.disabled]} />
      </ProfileImageButtonWrapper>
    ))}
  </View>
);

const Ground = ({ children, isTurned = false }: { children: ReactNode; isTurned?: boolean }) => (
  <View style={[styles.ground, isTurned ? styles.turned : styles.upright]}>{children}</View>
);

const panel = { onTake: ignore, onCameraRotate: ignore };
const Panels = () => (
  <View style={styles.row}>
    {[cameraSteps.cameraPreview, cameraSteps.recording, cameraSteps.finishRecording].map((step) => (
      <Ground key={step}>
        <ControlsPanelWithHooks {...panel} isVideo progress={0.4} step={step} />
      </Ground>
    ))}
    <Ground>
      <ControlsPanelWithHooks {...panel} step="cameraPreview" />
    </Ground>
    <Ground isTurned>
      <ControlsPanelWithHooks {...panel} screenRotated step="cameraPreview" />
    </Ground>
    <Ground isTurned>
      <ControlsPanelWithHooks {...panel} isVideo screenRotated step="finishRecording" />
    </Ground>
  </View>
);

const Flash = () => {
  const [mode, setMode] = useState<'on' | 'off' | 'auto'>('auto');
  const choose = {
    onFlashAuto: () => setMode('auto'),
    onFlashOff: () => setMode('off'),
    onFlashOn: () => setMode('on'),
  };
  return (
    <View style={styles.row}>
      <View style={styles.strip}>
        <FlashControls {...choose} flashMode={mode} />
      </View>
      <View style={styles.strip}>
        <FlashControls {...choose} flashMode={mode} reversed />
      </View>
    </View>
  );
};

const Images = () => (
  <View style={[styles.row, styles.images]}>
    {Object.entries(cameraControlsImages).map(([name, image]) => (
      <Image key={name} resizeMode="contain" source={image} style={styles.image} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  column: { gap: 16 },
  inset: { alignItems: 'flex-start', paddingHorizontal: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  taken: { width: 320, height: 240, backgroundColor: '#000' },
  whole: { width: '100%', height: '100%' },
  profile: { width: 80, height: 80, borderRadius: 40 },
  disabled: { opacity: 0.4 },
  ground: { backgroundColor: '#5B7C99' },
  upright: { width: 340, height: 160 },
  turned: { width: 160, height: 340 },
  strip: { width: 340, height: 56, paddingHorizontal: 16, backgroundColor: '#000' },
  images: { paddingVertical: 16, backgroundColor: '#5B7C99' },
  image: { width: 40, height: 40 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Camera, photo check and cropper', Component: Screens },
  { title: 'Profile picture that can be changed', Component: ProfilePicture },
  { title: 'Code scanner', Component: Scanner },
  { title: 'Controls in each step', Component: Panels },
  { title: 'Flash', Component: Flash },
  { title: 'Pictures of the controls', Component: Images },
];
