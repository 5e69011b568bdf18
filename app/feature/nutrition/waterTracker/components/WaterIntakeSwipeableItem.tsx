import { strings } from '@/core/strings/strings';
import { WaterIntakeHistoryItem } from '@/feature/nutrition/waterTracker/components/WaterIntakeHistoryItem';
import type { WaterEntry } from '@/feature/nutrition/waterTracker/types';
import { formatWaterAmount, type WaterUnit } from '@/feature/nutrition/waterTracker/waterAmounts';
import { formatTimeForUI } from '@/feature/nutrition/waterTracker/waterTimes';
import { SwipeButton } from '@/ui/buttons/action/SwipeButton';
import { buttonIcons } from '@/ui/buttons/images';
import { SwipeableRow } from '@/ui/list/SwipeableRow';

type Props = {
  waterEntry: WaterEntry;
  unit: WaterUnit;
  onWaterDelete: (waterEntryID: number) => void;
  onWaterEdit: (amount: number, waterEntryID: number) => void;
  disabled: boolean;
};

export const WaterIntakeSwipeableItem = ({ waterEntry, unit, onWaterDelete, onWaterEdit, disabled }: Props) => {
  const { amount, entryTime, waterEntryId } = waterEntry;
  const time = formatTimeForUI(entryTime);
  const name = strings.waterTrackerStrings.deleteEntry(time, formatWaterAmount(amount, unit));
  return (
    <SwipeableRow
      actions={
        !disabled && (
          <SwipeButton
            accessibilityLabel={name}
            icon={buttonIcons.delete}
            onPress={() => onWaterDelete(waterEntryId)}
          />
        )
      }
    >
      <WaterIntakeHistoryItem
        amount={amount}
        disabled={disabled}
        label={time}
        onPress={() => onWaterEdit(amount, waterEntryId)}
        unit={unit}
      />
    </SwipeableRow>
  );
};
