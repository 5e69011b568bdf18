import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { DateRangeFilter } from '@/feature/schedule/classes/components/finder/DateRangeFilter';
import { type FilterRow, FilterTypeListItem } from '@/feature/schedule/classes/components/finder/FilterTypeListItem';
import { getFilterTypesData } from '@/feature/schedule/classes/filter/rows';
import { classic } from '@/feature/schedule/classes/generations';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ListDivider } from '@/ui/list/ListDivider';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { FlatList } from '@/ui/screen/FlatList';
import { Foot } from '@/ui/screen/Foot';
import { H6 } from '@/ui/text/Typography';

const texts = strings.findAClassTexts.filter;
const { filterActions, filters } = classic;

const routes = {
  location: RouteNames.LocationTypeClassFilter,
  instructor: RouteNames.InstructorTypeClassFilter,
  classType: RouteNames.ClassTypeClassFilter,
  timeOfDay: RouteNames.TimeOfDayTypeClassFilter,
};

/** The screen with the filters of the class search, in the classic look. */
export const ClassFilters = () => {
  const dispatch = useDispatch();
  const selected = useAppSelector(filters.getSelectedFilters);
  const open = ({ kind }: FilterRow) =>
    dispatch(kind === 'date' ? filterActions.openDateRangePickerClassFilterAction(true) : navigateTo(routes[kind]));
  return (
    <View style={styles.screen}>
      <HideTalkingHead />
      <Header {...buildHeaderProps({ headerTitle: texts.filterTitle, headerLeft: <BackButton /> })} />
      <FlatList
        data={getFilterTypesData(selected)}
        ItemSeparatorComponent={Separator}
        keyExtractor={({ name }) => name}
        ListFooterComponent={Separator}
        ListHeaderComponent={<H6 style={styles.title}>{texts.filterBy}</H6>}
        renderItem={({ item }) => <FilterTypeListItem item={item} onItemPress={open} />}
      />
      <Foot style={styles.bottom}>
        <PrimaryButton onPress={() => dispatch(filterActions.setupDefaultFilterValues())} text={texts.resetFilters} />
      </Foot>
      <DateRangeFilter />
    </View>
  );
};

const Separator = () => <ListDivider offset={57} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  title: { padding: 16 },
  bottom: { alignItems: 'center', padding: 16 },
});
