import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { getFoodDetailsByBarcode } from '@/feature/nutrition/mealTracker/actions/food';
import { CameraAccessNullScreen } from '@/feature/nutrition/mealTracker/components/camera/CameraAccessNullScreen';
import { useCameraPermissions } from '@/feature/nutrition/mealTracker/components/camera/useCameraPermissions';
import { useLockCameraOrientation } from '@/feature/nutrition/mealTracker/components/camera/useLockCameraOrientation';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { MissingFoodBanner } from '@/feature/nutrition/mealTracker/screens/barcode/MissingFoodBanner';
import { SVGBarcodeFrame } from '@/feature/nutrition/mealTracker/screens/barcode/SVGBarcodeFrame';
import { getScannerLens } from '@/feature/nutrition/mealTracker/screens/barcode/scannerLens';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { system } from '@/platform/system/system';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { CameraConstants, CameraView } from '@/ui/camera/CameraView';
import { cameraControlsImages } from '@/ui/camera/controls/images';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { Card } from '@/ui/form/Card';
import { isShowGuide } from '@/ui/guide/selectors';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_BARCODE_SCANNER, GUIDE_BARCODE_SCANNER_MANUAL } from '@/ui/guide/types/names';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { EDGE } from '@/ui/screen/safeArea';

type Props = {
  headerTitle: string;
  closeAction: () => void;
  onNextPress: () => void;
  /** Whether to look up scanned codes. Each scan sets this to false. */
  barcodeEnabled: boolean;
  setBarcodeEnabled: (isEnabled: boolean) => void;
};

/** Milliseconds after which a code that is no longer seen can be scanned again. */
const GONE = 2500;
const { manualBarcode, barcodePlaceholder, flash } = strings.mealTrackerStrings.barcode;
const { CAMERA_TYPE, CODE_SCANNER_TYPES, TORCH_MODE } = CameraConstants;

/** Finds a food by its barcode, which is scanned with the camera or typed. */
export const BarcodeScanner = ({ headerTitle, closeAction, onNextPress, barcodeEnabled, setBarcodeEnabled }: Props) => {
  const dispatch = useDispatch();
  const isAllowed = useCameraPermissions();
  useLockCameraOrientation();
  const [isTorchOn, setTorchOn] = useState(false);
  const isManualHintDue = useAppSelector((state) => isShowGuide(state)(GUIDE_BARCODE_SCANNER_MANUAL));
  const manualButton = useRef<View>(null);
  const lastCode = useRef({ value: '', seenAt: 0 });
  // Prevents the last code from being scanned again right after another screen was in front. The camera couldn't see the code
  // during that time, so it would count as a new one.
  useEffect(() => {
    if (barcodeEnabled) lastCode.current.seenAt = Date.now();
  }, [barcodeEnabled]);

  const scan = ([code]: { value: string }[]) => {
    if (!code?.value) return;
    const { value, seenAt } = lastCode.current;
    const now = Date.now();
    // Ignores the code while it stays in front of the camera. Otherwise the result would open again right after it was closed.
    const isStillHeld = value === code.value && now - seenAt < GONE;
    if (!isStillHeld && !barcodeEnabled) return;
    lastCode.current = { value: code.value, seenAt: now };
    if (isStillHeld) return;
    setBarcodeEnabled(false);
    dispatch(getFoodDetailsByBarcode(code.value, false));
  };
  const type = () => {
    setBarcodeEnabled(false);
    alertPrompt.prompt(
      manualBarcode,
      '',
      [
        { text: strings.dialogs.cancel, style: 'cancel', onPress: () => setBarcodeEnabled(true) },
        {
          text: strings.dialogs.search,
          onPress: (text) => dispatch(getFoodDetailsByBarcode(text, true)),
          disableAble: true,
        },
      ],
      { placeholder: barcodePlaceholder, keyboardType: 'numeric' },
    );
  };
  const turnTorch = () => {
    setTorchOn(!isTorchOn);
    dispatch(qlUsageThrowEvent(EVENT_ACTION.BARCODE_FOOD_TOGGLE_FLASH, { isOn: !isTorchOn }));
  };

  const pause = { onOpen: () => setBarcodeEnabled(false), onClose: () => setBarcodeEnabled(true) };
  const explainManualEntry = () =>
    measurePlace(manualButton.current, (triggerLayout) =>
      showGuide({ name: GUIDE_BARCODE_SCANNER_MANUAL, config: { triggerLayout, ...pause } }),
    );
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle,
          headerLeft: <CloseButton onPress={closeAction} />,
          headerRight: <NavbarText onPress={onNextPress} text={strings.navbar.review} />,
        })}
      />
      <Card>
        {isAllowed ? (
          <View
            // Its own `key` makes React create this view anew, because `onLayout`, which shows the hint, isn't called again for
            // an existing view.
            key="camera"
            onLayout={({ nativeEvent: { layout } }) => {
              const { x, width, height } = layout;
              showGuide({
                name: GUIDE_BARCODE_SCANNER,
                config: {
                  triggerLayout: { x, y: height / 2, width, height },
                  ...pause,
                  // Scanning is paused while a hint is shown. If a second hint follows, scanning stays paused until that one is
                  // closed.
                  onClose: () => {
                    if (!isManualHintDue) pause.onClose();
                    explainManualEntry();
                  },
                },
              });
            }}
            style={styles.camera}
          >
            <CameraView
              codeScannerTypes={CODE_SCANNER_TYPES.BARCODE}
              onCodeScanned={scan}
              physicalDevices={getScannerLens(system.modelId)}
              style={StyleSheet.absoluteFill}
              torch={isTorchOn ? TORCH_MODE.ON : TORCH_MODE.OFF}
              type={CAMERA_TYPE.BACK}
            />
            <SVGBarcodeFrame />
            <View style={styles.buttons}>
              <View ref={manualButton}>
                <ImageButton
                  accessibilityLabel={manualBarcode}
                  hitSlop={12}
                  icon={mealTrackerImages.barcodeManual}
                  onPress={type}
                  style={styles.icon}
                  testID={TEST_ID.FOOD_BARCODE_SCANNER.MANUAL_BUTTON}
                />
              </View>
              <ImageButton
                accessibilityLabel={flash}
                accessibilityRole="switch"
                aria-checked={isTorchOn}
                hitSlop={12}
                icon={isTorchOn ? cameraControlsImages.flashOn : cameraControlsImages.flashOff}
                onPress={turnTorch}
                style={styles.icon}
                testID={TEST_ID.FOOD_BARCODE_SCANNER.FLASH_BUTTON}
              />
            </View>
          </View>
        ) : (
          <View style={styles.camera}>{isAllowed === false && <CameraAccessNullScreen />}</View>
        )}
        <SafeAreaView edges={[EDGE.BOTTOM]} style={styles.strip}>
          <MissingFoodBanner />
        </SafeAreaView>
      </Card>
    </View>
  );
};

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  camera: { flex: 1 },
  buttons: {
    position: 'absolute',
    top: 24,
    left: 32,
    right: 32,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  icon: { width: 24, height: 24, tintColor: white },
  strip: { backgroundColor: white },
});
