/*
 * Lists the choices as radio items under a title. It keeps no state: a tap only reports the value
 * to onChoose, and the mark moves when the parent passes a new chosen value.
 */
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { FlatList } from '@/ui/screen/FlatList';

type Props<Value> = {
  title: string;
  /**
   * The values become list keys through String, so they must also differ as text.
   */
  choices: readonly { name: string; value: Value }[];
  /**
   * With undefined no item is selected, while null is a value that a choice can have. The list
   * also gets it as extraData, because the choices stay the same when the selection changes.
   */
  chosen: Value | undefined;
  onChoose: (value: Value) => void;
};

const Divider = () => <ListDivider offset={16} />;

/** A screen on which one of several options can be selected. */
export const FilterChoice = <Value extends string | number | boolean | null>({
  title,
  choices,
  chosen,
  onChoose,
}: Props<Value>) => (
  <FilterScreen title={title}>
    <FlatList
      data={choices}
      extraData={chosen}
      ItemSeparatorComponent={Divider}
      keyExtractor={({ value }) => String(value)}
      renderItem={({ item: { name, value } }) => (
        <SelectableItem
          accessibilityRole="radio"
          onPress={() => onChoose(value)}
          selected={value === chosen}
          size={ListItem.Size.Settings}
          text={name}
        />
      )}
    />
  </FilterScreen>
);
