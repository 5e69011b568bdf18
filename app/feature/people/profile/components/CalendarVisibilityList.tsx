import { calendarVisibilityPickerList } from '@/common/profile/calendarVisibility';
import { ListDivider } from '@/ui/list/ListDivider';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { FlatList } from '@/ui/screen/FlatList';

type Props = { selectedValue?: number; onSelect: (value: number) => void };

/** The choices for how many days of their training plan a client can see in advance. */
export const CalendarVisibilityList = ({ selectedValue, onSelect }: Props) => (
  <FlatList
    data={calendarVisibilityPickerList}
    ItemSeparatorComponent={() => <ListDivider offset={16} />}
    keyExtractor={({ value }) => String(value)}
    renderItem={({ item: { label, value } }) => (
      <SelectableItem
        accessibilityRole="radio"
        onPress={() => onSelect(value)}
        selected={value === selectedValue}
        text={label}
      />
    )}
  />
);
