/*
 * Shows a square camera preview and hands one prepared photo to its parent. A shot goes from
 * `takePhoto` through `getPhoto` straight to `finish`. A photo from the library is stored in
 * `chosen` first, which opens the cropper, and reaches `finish` once it is cropped. Both paths
 * share `awaited`, which lets one attempt run at a time and makes a late result worthless after
 * the user has left. The camera permission decides whether the stage shows the preview, an
 * explanation or nothing yet.
 */
import { Portal } from '@gorhom/portal';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { CameraAccessNullScreen } from '@/feature/nutrition/mealTracker/components/camera/CameraAccessNullScreen';
import { useCameraPermissions } from '@/feature/nutrition/mealTracker/components/camera/useCameraPermissions';
import { useLockCameraOrientation } from '@/feature/nutrition/mealTracker/components/camera/useLockCameraOrientation';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { CalendarBubble } from '@/feature/nutrition/mealTracker/screens/addMeal/components/CalendarBubble';
import { prepareDataFromCamera } from '@/feature/nutrition/mealTracker/takePhoto';
import type { MealPhoto } from '@/feature/nutrition/mealTracker/types';
import type { Photo } from '@/platform/camera/types';
import type { PickedFile } from '@/platform/photoLibrary/types';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { PureButton } from '@/ui/buttons/PureButton';
import { CameraConstants, CameraView, type CameraViewHandle } from '@/ui/camera/CameraView';
import type { FlashMode } from '@/ui/camera/cameraConstants';
import { choosePhoto } from '@/ui/camera/choosePhoto';
import { FlashControls } from '@/ui/camera/controls/FlashControls';
import { ImageCropper } from '@/ui/camera/ImageCropper';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { EDGE } from '@/ui/screen/safeArea';

type Props = {
  /**
   * Gets the photo after `prepareDataFromCamera`. Isn't called if the shot fails or if the user
   * cancels the selection or the cropping.
   */
  onGetPhoto: (photo: MealPhoto) => void;
  /**
   * Creates an action for the case that the system kills the app while the photo library is open. The action is dispatched
   * after the restart with the selected photo, which isn't cropped.
   */
  whenLost: ((photo: MealPhoto) => Action) | undefined;
  /**
   * The close button calls this after dropping the attempt in progress, so a photo that arrives
   * later is ignored.
   */
  onClose: () => void;
  /** Continues without a photo. */
  onSkip?: () => void;
  /** Shows the dates and the meal type in the header. */
  showCalendar?: boolean;
};

const texts = strings.mealTrackerStrings.camera;
const { CAMERA_TYPE, FLASH_MODE, RESPONSE_STATUS } = CameraConstants;
/** The side of a photo from the library, in pixels. */
const PHOTO_SIDE = 1200;

/** Takes the photo of a meal or selects one from the library. Photos are square. */
export const MealCamera = ({ onGetPhoto, whenLost, onClose, onSkip, showCalendar = false }: Props) => {
  // `undefined` until the user has answered. The stage stays empty until then, which is why the
  // code below compares with `false` before it shows the explanation.
  const isAllowed = useCameraPermissions();
  useLockCameraOrientation();
  const camera = useRef<CameraViewHandle>(null);
  const [flash, setFlash] = useState<FlashMode>(FLASH_MODE.OFF);
  // While the flash menu is open, the calendar in the header is hidden.
  const [isFlashMenuOpen, setFlashMenuOpen] = useState(false);
  // The side of the square preview, taken from the shorter side of the stage: a stage of 390 x 600
  // gives 390. It is 0 until the first layout.
  const [side, setSide] = useState(0);
  // Stays `true` once the camera has started, even if the permission is withdrawn and the preview
  // disappears. So the capture button checks `isAllowed` as well.
  const [isReady, setReady] = useState(false);
  // The URI of a library photo that waits to be cropped. The cropper is open as long as this is
  // set.
  const [chosen, setChosen] = useState<string>();
  /** Identifies the current attempt to take or select a photo. `undefined` if there is none. */
  const awaited = useRef<object>(undefined);
  const dropAwaited = () => {
    awaited.current = undefined;
  };
  useEffect(
    () => () => {
      // Unmounting counts as leaving too, so a photo that arrives afterwards isn't passed on.
      awaited.current = undefined;
    },
    [],
  );

  /** Gets one photo at a time. Ignores the photo if the user has left the camera in the meantime. */
  const getPhoto = async (get: () => Promise<Photo | undefined>, use: (photo: Photo) => void) => {
    // A second tap is ignored while the first attempt is still waiting, whether for the camera or
    // for the library.
    if (awaited.current) return;
    // An empty object serves as the token because each new object is equal only to itself.
    const own = {};
    awaited.current = own;
    const photo = await get();
    // Checking for `undefined` wouldn't be enough. If the user leaves during attempt A and then
    // starts attempt B, `awaited` holds B's token, and the late result of A must still be dropped.
    if (awaited.current !== own) return;
    // Frees the slot even if there is no photo, so the user can try again after a failed shot or a
    // cancelled selection.
    dropAwaited();
    if (photo) use(photo);
  };
  // Wraps a way out of the camera. The attempt is dropped before `go` runs, so its result can't
  // arrive after the parent has moved on.
  const leave = (go: () => void) => () => {
    dropAwaited();
    go();
  };
  // The last step for both sources. Clearing `chosen` closes the cropper, and has no effect after
  // a shot.
  const finish = (photo: Photo) => {
    setChosen(undefined);
    onGetPhoto(prepareDataFromCamera(photo));
  };
  const takePhoto = () =>
    getPhoto(async () => {
      // Without a mounted camera or with any status other than success, the result is `undefined`.
      // `getPhoto` then skips `finish` and the camera stays open.
      const taken = await camera.current?.takePhoto({ flash });
      return taken?.status === RESPONSE_STATUS.SUCCESS ? taken.data : undefined;
    }, finish);
  // Prepares the photo in the same way as `finish`, so the action gets the same kind of data as
  // `onGetPhoto`. Stays `undefined` without `whenLost`.
  const next = whenLost && ((photo: PickedFile) => whenLost(prepareDataFromCamera(photo)));
  // The attempt ends when the photo is selected, not when it is cropped. From then on, `chosen`
  // carries the photo.
  const openLibrary = () =>
    getPhoto(
      () => choosePhoto(next),
      ({ uri }) => setChosen(uri),
    );

  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTransparent: true,
          headerTitleReplaceable: false,
          statusBarColor: black,
          headerTitle: showCalendar && !isFlashMenuOpen && <CalendarBubble />,
          headerLeft: <CloseButton onPress={leave(onClose)} style={styles.close} />,
          headerRight: isAllowed && (
            <FlashControls
              flashMode={flash}
              onFlashAuto={() => setFlash(FLASH_MODE.AUTO)}
              onFlashOff={() => setFlash(FLASH_MODE.OFF)}
              onFlashOn={() => setFlash(FLASH_MODE.ON)}
              onMenuToggle={setFlashMenuOpen}
              reversed
            />
          ),
        })}
      />
      <SafeAreaView edges={[EDGE.BOTTOM]} style={styles.content}>
        <View
          onLayout={({ nativeEvent: { layout } }) => setSide(Math.min(layout.width, layout.height))}
          style={styles.stage}
        >
          {isAllowed ? (
            <CameraView
              onInitialized={() => setReady(true)}
              photo
              photoAspectRatio={1}
              ref={camera}
              style={{ width: side, height: side }}
              type={CAMERA_TYPE.BACK}
            />
          ) : (
            isAllowed === false && <CameraAccessNullScreen useDarkMode />
          )}
        </View>
        <View style={styles.buttons}>
          <View style={styles.cell}>
            <ImageButton
              accessibilityLabel={texts.openLibrary}
              hitSlop={12}
              icon={mealTrackerImages.photoLibrary}
              onPress={openLibrary}
              style={styles.library}
              testID={TEST_ID.MEAL_CAMERA.OPEN_LIBRARY}
            />
          </View>
          <View style={styles.cell}>
            {isAllowed && isReady && (
              <ImageButton
                accessibilityLabel={texts.takePhoto}
                icon={mealTrackerImages.capture}
                onPress={takePhoto}
                style={styles.capture}
                testID={TEST_ID.MEAL_CAMERA.TAKE_PICTURE}
              />
            )}
          </View>
          <View style={styles.cell}>
            {onSkip && (
              <PureButton
                onPress={leave(onSkip)}
                testID={TEST_ID.MEAL_CAMERA.SKIP_PHOTO}
                text={texts.skipPhoto}
                textSize={17}
                textWeight="500"
              />
            )}
          </View>
        </View>
      </SafeAreaView>
      {chosen && (
        <Portal>
          <ImageCropper onCancel={() => setChosen(undefined)} onCrop={finish} side={PHOTO_SIDE} uri={chosen} />
        </Portal>
      )}
    </View>
  );
};

/**
 * The component reads these colours and `styles` only when it renders, after the whole module has
 * run. Module code above this line can't use them.
 */
const { black, white } = colorTable.colors;

/**
 * The three cells share the row equally and are rendered even when empty, so the capture button
 * stays in the middle without a skip button.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: black },
  close: { tintColor: white },
  content: { flex: 1 },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  buttons: { flexDirection: 'row', height: 100 },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  library: { width: 32, height: 32, tintColor: white },
  capture: { width: 75, height: 75, tintColor: white },
});
