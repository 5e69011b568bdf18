import { strings } from '@/core/strings/strings';
import { generateWaterOptions, roundWaterAmount, type WaterUnit } from '@/feature/nutrition/waterTracker/waterAmounts';
import { openPickerSheet } from '@/ui/sheets/picker/pickerSheet';

/** Has an amount picked. It opens on the choice that reads like `current`, in millilitres. */
export const openWaterPicker = (unit: WaterUnit, current: number | undefined, onPick: (amount: number) => void) => {
  const options = generateWaterOptions(unit);
  const shown = current && roundWaterAmount(current, unit);
  openPickerSheet({
    title: strings.waterTrackerStrings.chooseAmount,
    pickerData: options,
    initialValue: options.find(({ value }) => roundWaterAmount(Number(value), unit) === shown)?.value,
    onSave: (value) => onPick(Number(value)),
  });
};
