import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { openGroceryFiltersScreen } from '@/feature/nutrition/mealPlanner/actions/grocery';
import { useHint } from '@/feature/nutrition/mealPlanner/components/grocery/useHint';
import { FilterButton } from '@/ui/buttons/action/FilterButton';
import { GUIDE_GROCERY_LIST_FILTERS } from '@/ui/guide/types/names';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

type Props = {
  onBack: () => void;
  /** Creates the grocery list. Only set in the form. */
  onGenerate?: () => void;
  disabled?: boolean;
};

const { generate, title } = strings.mealPlannerStrings.groceryList.header;

const Filters = () => {
  const dispatch = useDispatch();
  const { color } = useTheme().appBar.button.text;
  return (
    <View {...useHint(GUIDE_GROCERY_LIST_FILTERS)}>
      <FilterButton
        iconColor={color || colorTable.colors.white}
        onPress={() => dispatch(openGroceryFiltersScreen())}
        size={40}
      />
    </View>
  );
};

export const GroceryListHeader = ({ onBack, onGenerate, disabled }: Props) => {
  const handleBack = () => {
    onBack();
    return true;
  };
  return (
    <>
      <BackHardwareHandler onBack={handleBack} />
      <Header
        {...buildHeaderProps({
          disabled,
          headerTitle: title,
          headerLeft: <CloseButton onPress={onBack} />,
          headerRight: onGenerate ? (
            <PrimaryText onPress={onGenerate} testID={TEST_ID.GROCERY_LIST.GENERATE_BUTTON} text={generate} />
          ) : (
            <Filters />
          ),
        })}
      />
    </>
  );
};
