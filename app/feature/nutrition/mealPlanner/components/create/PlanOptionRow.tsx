import type { MealPlanOption } from '@/common/nutrition/mealPlanOptionLists';
import { strings } from '@/core/strings/strings';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

type Props<Value> = {
  title: string;
  options: readonly MealPlanOption<Value>[];
  value: Value | null;
  onChange: (value: Value) => void;
  isDisabled?: (value: Value) => boolean;
};

/** A setting of the plan with a menu of values. */
export const PlanOptionRow = <Value,>({ title, options, value, onChange, isDisabled }: Props<Value>) => {
  const showActionSheetWithOptions = useActionSheet();
  const nameOf = ({ label, labelExtended = label }: MealPlanOption<Value>) => labelExtended;
  const rows = options.map((option) => ({
    option: nameOf(option),
    action: () => onChange(option.value),
    disable: isDisabled?.(option.value),
  }));
  const chosen = options.find((option) => option.value === value);
  return (
    <>
      <ListItemLink
        onPress={buildActionSheet(rows, showActionSheetWithOptions, title, chosen && nameOf(chosen))}
        size={ListItem.Size.Settings}
        title={title}
        value={
          chosen?.label ??
          // If the menu has no option for the value, shows the value itself. This can happen if the plan wasn't created in this
          // app.
          String(value ?? strings.mealPlannerStrings.createMealPlan.unselectedValue)
        }
      />
      <ListDivider offset={16} />
    </>
  );
};
