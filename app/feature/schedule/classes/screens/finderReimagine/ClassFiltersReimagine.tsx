import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import {
  type FilterRow,
  FilterTypeListItem,
} from '@/feature/schedule/classes/components/finderReimagine/FilterTypeListItem';
import { getFilterTypesDataReimagine } from '@/feature/schedule/classes/filter/rows';
import { redesigned } from '@/feature/schedule/classes/generations';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { ListDivider } from '@/ui/list/ListDivider';
import { XolHeaderWithClose } from '@/ui/navbar/XolHeaderWithClose';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.findAClassReimagineTexts.filter;
const { filterActions, filters, select } = redesigned;

/**
 * The screen with the filters of the class search, in the redesigned look. Changes apply at once: the search screen behind this
 * one reloads its list.
 */
export const ClassFiltersReimagine = () => {
  const dispatch = useDispatch();
  const selected = useAppSelector(filters.getSelectedFilters);
  const { startDate, endDate, locationIDs } = useAppSelector(filters.getClassFiltersState);
  const location = useAppSelector(select.getSelectedLocation);
  // The available instructors depend on the selected clubs.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the action reads the clubs from the store.
  useEffect(() => {
    dispatch(filterActions.getClassFiltersValuesAction());
  }, [dispatch, locationIDs]);

  const open = ({ kind }: FilterRow) =>
    dispatch(
      navigateTo(
        kind === 'location' ? RouteNames.LocationTypeClassFilterReimagine : RouteNames.ClassTypeClassFilterReimagine,
      ),
    );
  // Keep the selected day, because it can't be changed on this screen.
  const reset = () => dispatch(filterActions.applyDefaultFilters(location ? [location] : [], { startDate, endDate }));
  return (
    <View style={styles.screen}>
      <HideTalkingHead />
      <XolHeaderWithClose headerTitle={texts.filterTitle} />
      <ScrollView>
        {getFilterTypesDataReimagine(selected).map((item) => (
          <View key={item.kind}>
            <FilterTypeListItem item={item} onItemPress={open} />
            <ListDivider />
          </View>
        ))}
      </ScrollView>
      <Foot style={styles.bottom}>
        <LinkButton onPress={reset} text={texts.resetFilters} textStyle={styles.reset} />
        <XolStyledButton
          buttonStyle={styles.apply}
          onPress={() => dispatch(navigateBack())}
          text={texts.applyFilterButton}
        />
      </Foot>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  bottom: { alignItems: 'center', gap: 16, padding: 16 },
  reset: { fontSize: 16, fontWeight: '600' },
  apply: { width: '100%', maxWidth: 420 },
});
