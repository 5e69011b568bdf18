import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { countSelectedFilters } from '@/common/nutrition/mealFilters';
import type { MealFilterScreenType } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { getMealFilters } from '@/feature/nutrition/mealTracker/mealFilters';
import { useLinkOnBlack } from '@/feature/nutrition/mealTracker/screens/addMeal/components/useLinkOnBlack';
import { FilterButton } from '@/ui/buttons/action/FilterButton';
import { column } from '@/ui/screen/screenSize';

type Props = {
  /** The list to filter. */
  type: MealFilterScreenType;
  isDarkMode: boolean;
  /** The search field. */
  children: ReactNode;
};

/** A search field, with a button that opens the filters. */
export const FilterRow = ({ type, isDarkMode, children }: Props) => {
  const dispatch = useDispatch();
  const linkOnBlack = useLinkOnBlack();
  const { backgroundColor } = useTheme().buttons.primary;
  return (
    <View style={[styles.row, isDarkMode && styles.dark]}>
      <View style={styles.search}>{children}</View>
      <FilterButton
        borderColor={white}
        color={backgroundColor ?? blue2}
        count={countSelectedFilters(useAppSelector(getMealFilters(type)))}
        iconColor={isDarkMode ? linkOnBlack : undefined}
        onPress={() => dispatch(navigateTo(RouteNames.MealFilter, { type }))}
        size={36}
      />
    </View>
  );
};

const { black, blue2, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { ...column, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  dark: { backgroundColor: black },
  search: { flex: 1 },
});
