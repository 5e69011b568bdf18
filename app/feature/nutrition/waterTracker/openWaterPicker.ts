import { strings } from '@/core/strings/strings';
import { generateWaterOptions, roundWaterAmount, type WaterUnit } from '@/feature/nutrition/waterTracker/waterAmounts';
import { openPickerSheet } from '@/ui/sheets/picker/pickerSheet';

/**
 * Opens a dialog to select an amount of water. `current` is in millilitres. The dialog starts with the option that has the same
 * rounded amount.
 */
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
