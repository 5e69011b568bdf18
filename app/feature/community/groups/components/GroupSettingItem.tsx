import { ListItem } from '@/ui/list/ListItem';
import { SelectableItem } from '@/ui/list/SelectableItem';

type Props<Value> = { item: { name: string; value: Value }; selected?: boolean; onPress: (value: Value) => void };

/** One option of a setting in which only one option can be selected. */
export const GroupSettingItem = <Value,>({ item, selected = false, onPress }: Props<Value>) => (
  <SelectableItem
    accessibilityRole="radio"
    onPress={() => onPress(item.value)}
    selected={selected}
    size={ListItem.Size.Settings}
    text={item.name}
  />
);
