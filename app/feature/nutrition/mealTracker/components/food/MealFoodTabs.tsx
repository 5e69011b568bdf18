import { View } from 'react-native';
import { MealFoodType } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { buttonIcons } from '@/ui/buttons/images';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { Tabs } from '@/ui/tabs/Tabs';

type Props = {
  activeMode: MealFoodType;
  onChange: (mode: MealFoodType) => void;
  isSearchMode: boolean;
  onAddCustom: () => void;
};

const tabs = [
  { title: 'RECENT', value: MealFoodType.Recent },
  { title: 'FAVORITES', value: MealFoodType.Favorites },
  { title: 'CUSTOM', value: MealFoodType.Custom },
];

/** The tabs for the picker's lists. For search results, shows a button to add a custom food instead. */
export const MealFoodTabs = ({ activeMode, onChange, isSearchMode, onAddCustom }: Props) =>
  isSearchMode ? (
    <ListSection
      action={{ text: 'ADD CUSTOM', icon: buttonIcons.addCircle, onPress: onAddCustom }}
      title="SEARCH RESULTS"
    />
  ) : (
    <View>
      <Tabs backgroundColor={colorTable.colors.white} data={tabs} onChange={onChange} selected={activeMode} />
      <ListDivider />
    </View>
  );
