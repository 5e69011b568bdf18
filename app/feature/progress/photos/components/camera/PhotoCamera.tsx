import { useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { changeCameraSettings } from '@/feature/progress/photos/actions';
import { CountDown } from '@/feature/progress/photos/components/camera/CountDown';
import { Guides } from '@/feature/progress/photos/components/camera/Guides';
import { ShutterButton } from '@/feature/progress/photos/components/camera/ShutterButton';
import { TimerPicker } from '@/feature/progress/photos/components/camera/TimerPicker';
import { cameraImages } from '@/feature/progress/photos/images';
import { getCameraSettings } from '@/feature/progress/photos/selectors';
import type { CameraSettings } from '@/feature/progress/photos/types';
import type { Photo } from '@/platform/camera/types';
import { keepAwake } from '@/platform/keepAwake/keepAwake';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { PureButton } from '@/ui/buttons/PureButton';
import { CameraConstants, CameraView, type CameraViewHandle } from '@/ui/camera/CameraView';
import { PhotoPreview } from '@/ui/camera/PhotoPreview';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { CAMERA_TYPE, FLASH_MODE, RESPONSE_STATUS } = CameraConstants;
const texts = strings.photos.camera;

type Props = {
  /** The outline that shows how to stand. */
  guide: number;
  /** True if the user has taken no other photo. Otherwise the screen itself asks before the photos are discarded. */
  isFirst: boolean;
  onCancel: () => void;
  onPick: (photo: Photo) => void;
};

/** The camera for progress photos, with a timer for users who photograph themselves. */
export const PhotoCamera = ({ guide, isFirst, onCancel, onPick }: Props) => {
  const dispatch = useDispatch();
  const userID = useAppSelector((state) => User.id(state, true));
  const timerDuration = useAppSelector((state) => getCameraSettings(state).timerDuration);
  const front = useAppSelector((state) => getCameraSettings(state).front);
  const guides = useAppSelector((state) => getCameraSettings(state).guides);
  const camera = useRef<CameraViewHandle>(null);
  const isTaking = useRef(false);
  const [isReady, setReady] = useState(false);
  const [isCounting, setCounting] = useState(false);
  const [isPickingTimer, setPickingTimer] = useState(false);
  const [photo, setPhoto] = useState<Photo>();
  const { top, bottom } = useSafeAreaInsets();
  useEffect(keepAwake, []);
  useUnsaved(() => isFirst && photo !== undefined);

  const change = (settings: Partial<CameraSettings>) => dispatch(changeCameraSettings(userID, settings));
  const take = async () => {
    setCounting(false);
    if (isTaking.current || !camera.current) return;
    isTaking.current = true;
    const response = await camera.current.takePhoto({ flash: FLASH_MODE.OFF });
    isTaking.current = false;
    if (response.status === RESPONSE_STATUS.SUCCESS) setPhoto(response.data);
  };
  const press = () => {
    setPickingTimer(false);
    if (timerDuration > 0) setCounting(true);
    else take();
  };
  const retake = () => {
    setReady(false);
    setPhoto(undefined);
  };
  const onBack = () => {
    onCancel();
    return true;
  };

  if (photo) {
    return <PhotoPreview onCancel={onCancel} onPick={() => onPick(photo)} onRetake={retake} uri={photo.uri} />;
  }
  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      <BackHardwareHandler onBack={onBack} />
      <View style={styles.picture}>
        <CameraView
          onInitialized={() => setReady(true)}
          photo
          ref={camera}
          style={styles.picture}
          type={front ? CAMERA_TYPE.FRONT : CAMERA_TYPE.BACK}
        />
        {guides && <Guides image={guide} />}
      </View>
      {isCounting && <CountDown duration={timerDuration} onFinish={take} />}
      {!isCounting && (
        <View style={[styles.settings, { top: top + 12 }]}>
          <View style={styles.timer}>
            {isPickingTimer && (
              <TimerPicker
                onSelect={(seconds) => {
                  change({ timerDuration: seconds });
                  setPickingTimer(false);
                }}
                time={timerDuration}
              />
            )}
            {!isPickingTimer && timerDuration > 0 && (
              <AnimatedLabel style={styles.seconds}>{`${timerDuration}s`}</AnimatedLabel>
            )}
            <ImageButton
              accessibilityLabel={texts.timer}
              icon={cameraImages.timer}
              onPress={() => setPickingTimer(!isPickingTimer)}
              style={styles.icon}
            />
          </View>
          <ImageButton
            accessibilityLabel={texts.guides}
            accessibilityRole="switch"
            aria-checked={guides}
            icon={cameraImages.guides}
            onPress={() => change({ guides: !guides })}
            style={[styles.icon, !guides && styles.off]}
          />
          <ImageButton
            accessibilityLabel={texts.switch}
            icon={cameraImages.cameraSwitch}
            onPress={() => change({ front: !front })}
            style={styles.icon}
          />
        </View>
      )}
      <View style={[styles.band, { height: 156 + bottom, paddingBottom: bottom }]}>
        <View style={styles.side}>
          <PureButton onPress={onCancel} text={strings.dialogs.cancel} textSize={18} />
        </View>
        {isReady && <ShutterButton onStop={() => setCounting(false)} onTake={press} stop={isCounting} />}
        <View style={styles.side} />
      </View>
    </View>
  );
};

const { black, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: black },
  picture: { flex: 1 },
  settings: { position: 'absolute', right: 12, alignItems: 'flex-end', gap: 12 },
  timer: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  seconds: { fontSize: 20, color: white },
  icon: { width: 36, height: 36, tintColor: white },
  off: { opacity: 0.5 },
  band: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  side: { flex: 1, alignItems: 'flex-start', paddingHorizontal: 20 },
});
