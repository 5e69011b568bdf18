import { Portal } from '@gorhom/portal';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { clearBarcodeInfo } from '@/feature/nutrition/mealTracker/actions/food';
import { BarcodeResultSheet } from '@/feature/nutrition/mealTracker/screens/barcode/BarcodeResultSheet';
import { BarcodeScanner } from '@/feature/nutrition/mealTracker/screens/barcode/BarcodeScanner';
import { getBarcodeData } from '@/feature/nutrition/mealTracker/selectors/food';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';

/** The scanner that adds foods to the selection of the food picker. */
export function ScanBarcode({ route: { params } }: ScreenProps<'ScanBarcode'>) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const [isEnabled, setEnabled] = useState(true);
  const { status } = useAppSelector(getBarcodeData);
  useEffect(
    () => () => {
      dispatch(clearBarcodeInfo());
    },
    [dispatch],
  );

  const close = () => dispatch(navigateBack());
  const review = () => {
    close();
    params.onReview?.();
  };
  const goOn = () => {
    dispatch(clearBarcodeInfo());
    setEnabled(true);
  };
  return (
    <View style={styles.screen}>
      <BarcodeScanner
        barcodeEnabled={isEnabled && isFocused}
        closeAction={close}
        headerTitle={strings.mealTrackerStrings.barcode.title}
        onNextPress={review}
        setBarcodeEnabled={setEnabled}
      />
      <ProgressLayoutOverlay refreshing={status === 'loading'} />
      <Portal>
        <BarcodeResultSheet isInFront={isFocused} onClose={goOn} />
      </Portal>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
