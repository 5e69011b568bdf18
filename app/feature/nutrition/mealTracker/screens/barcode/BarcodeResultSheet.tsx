import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { calculateSampleServingPerAmount, servingsToSampleServings } from '@/common/nutrition/servings';
import type { Food, SampleServing } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getFoodDetailsByBarcode, openCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { addSelectedFood, setInitialFoodServing } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import { CustomFoodAddBanner } from '@/feature/nutrition/mealTracker/screens/barcode/CustomFoodAddBanner';
import { ScannedItemSelect } from '@/feature/nutrition/mealTracker/screens/barcode/ScannedItemSelect';
import { useBarcodeDarkModeTextStyle } from '@/feature/nutrition/mealTracker/screens/barcode/useBarcodeDarkModeTextStyle';
import { getBarcodeData } from '@/feature/nutrition/mealTracker/selectors/food';
import { getFoodSelectedServings, getSelectedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ScrollView } from '@/ui/screen/ScrollView';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetDivider } from '@/ui/sheets/base/SheetDivider';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import type { SheetHandle } from '@/ui/sheets/base/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { barcode: texts } = strings.mealTrackerStrings;

const FailedLookup = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.failed}>
    <AnimatedLabel style={useBarcodeDarkModeTextStyle(styles.failedText)}>{texts.lookupFailed}</AnimatedLabel>
    <LinkButton onPress={onRetry} text={strings.dialogs.tryAgain} textStyle={styles.retry} />
  </View>
);

type ServingsProps = { name: string; servings: SampleServing[]; selected: number; onSelect: (place: number) => void };

const Servings = ({ name, servings, selected, onSelect }: ServingsProps) => (
  <ScrollView style={styles.servings}>
    {servings.map((serving, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two servings may have the same name and amount.
      <View key={place}>
        {place > 0 && <SheetDivider offset={16} />}
        <ScannedItemSelect
          isSelected={place === selected}
          name={name}
          onPress={() => onSelect(place)}
          serving={serving}
        />
      </View>
    ))}
  </ScrollView>
);

type Props = {
  /** False while another screen covers the scanner. The sheet then waits, because it would cover that screen. */
  isInFront: boolean;
  onClose: () => void;
};

/** The result of a scan: a food to select, or a message that the barcode is unknown. */
export const BarcodeResultSheet = ({ isInFront, onClose }: Props) => {
  const dispatch = useDispatch();
  const sheet = useRef<SheetHandle>(null);
  const { scannedBarcode, data, status } = useAppSelector(getBarcodeData);
  const hasEnded = !!status && status !== 'loading';
  const [selected, setSelected] = useState(0);
  const picked = useAppSelector(getSelectedFoods);
  const chosen = useAppSelector(getFoodSelectedServings);
  useEffect(() => {
    if (!hasEnded || !isInFront) return;
    setSelected(0);
    sheet.current?.openSheet();
  }, [hasEnded, isInFront]);

  const close = () => sheet.current?.closeSheet();
  const servings = servingsToSampleServings(data?.serving ?? []);
  // The food that was added last. A second press while the sheet closes doesn't add it again.
  const added = useRef<Food>(undefined);
  const add = (food: Food) => {
    if (added.current === food) return;
    added.current = food;
    const { foodId, name, isUsda, imageId } = food;
    const serving = servings[selected];
    const before = foodId in picked ? chosen[foodId] : undefined;
    // Scanning the same food again adds another serving.
    const isAnother = before?.name === serving.name;
    const amount = formatNumber(serving.amount + (isAnother ? before.amount : 0), 2);
    const sampleServing = calculateSampleServingPerAmount(serving, amount);
    dispatch(addSelectedFood(foodId, { foodId, name, isUsda, imageId, sampleServing }));
    dispatch(setInitialFoodServing(foodId, sampleServing));
    close();
  };
  const addCustom = () => {
    close();
    dispatch(openCustomFood('add'));
  };
  const drawResult = () => {
    if (data) return <Servings name={data.name} onSelect={setSelected} selected={selected} servings={servings} />;
    if (status === 'notFound') return <CustomFoodAddBanner onPress={addCustom} />;
    return <FailedLookup onRetry={() => dispatch(getFoodDetailsByBarcode(scannedBarcode, false))} />;
  };
  return (
    <SheetBase
      accessibilityLabel={texts.title}
      onClose={onClose}
      ref={sheet}
      renderContent={() => <SheetContent>{drawResult()}</SheetContent>}
      renderHeader={() => (
        <SheetHeader
          buttonPress={data && (() => add(data))}
          buttonText={strings.dialogs.add}
          leftButtonPress={close}
          leftButtonText={strings.dialogs.cancel}
        />
      )}
    />
  );
};

const styles = StyleSheet.create({
  servings: { maxHeight: 320 },
  failed: { alignItems: 'center', gap: 12, padding: 24 },
  failedText: { fontSize: 17, textAlign: 'center', color: colorTable.colors.dark },
  retry: { fontSize: 17 },
});
