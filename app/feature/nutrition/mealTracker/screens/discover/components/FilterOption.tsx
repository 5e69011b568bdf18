import { buttonIcons } from '@/ui/buttons/images';
import { SelectableItem } from '@/ui/list/SelectableItem';

type Props = {
  title: string;
  selected: boolean;
  /** Whether several options can be selected. */
  multiple?: boolean;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
};

/** An option of a filter. */
export const FilterOption = ({ title, multiple = false, ...row }: Props) => (
  <SelectableItem
    {...row}
    accessibilityRole={multiple ? 'checkbox' : 'radio'}
    selectedIcon={buttonIcons.checkFilled}
    text={title}
    unselectedIcon={buttonIcons.checkCircleUnchecked}
  />
);
