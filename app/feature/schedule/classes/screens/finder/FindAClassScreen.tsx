import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openCalendarAppointment } from '@/feature/schedule/appointments/actions';
import { FindAClassListItem } from '@/feature/schedule/classes/components/finder/FindAClassListItem';
import { buildFinderRows, type FinderRow } from '@/feature/schedule/classes/components/finder/finderRows';
import { TooManyResults } from '@/feature/schedule/classes/components/finder/TooManyResults';
import { useFinder } from '@/feature/schedule/classes/components/finder/useFinder';
import { classic } from '@/feature/schedule/classes/generations';
import type { LocalClass } from '@/feature/schedule/classes/types';
import { FilterBadge } from '@/ui/images/badges/FilterBadge';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { PagedList } from '@/ui/list/PagedList';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarItemImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { Cp, H6 } from '@/ui/text/Typography';

const { filters, select } = classic;

const FindAClassHeader = () => {
  const dispatch = useDispatch();
  const count = useAppSelector(filters.getSelectedFiltersCount);
  const button = (
    <View>
      <NavbarItem
        accessibilityLabel={strings.findAClassTexts.filter.filterTitle}
        icon={navbarItemImages.btnFilter}
        onPress={() => dispatch(navigateTo(RouteNames.ClassFilters))}
        testID={TEST_ID.CLASS_FILTERS.OPEN_CLASS_FILTERS_SCREEN}
      />
      {count > 0 && (
        <View style={styles.badge}>
          <FilterBadge count={count} />
        </View>
      )}
    </View>
  );
  return <Header {...buildHeaderProps({ headerLeft: <BackButton />, headerRight: button })} />;
};

/** The class search in the classic look, which lists the classes of several days. */
export const FindAClassScreen = () => {
  const dispatch = useDispatch();
  const { classes, openClass, pages } = useFinder(classic);
  const { startDate, endDate } = useAppSelector(filters.getClassFiltersState);
  const next = useAppSelector(select.infiniteScroll).startDate;
  const rows = useMemo(
    () => buildFinderRows(classes, { startDate, endDate }, { startDate: next }),
    [classes, startDate, endDate, next],
  );
  const openBooked = (item: LocalClass) => {
    const { bookedClassID, localStartDate } = item;
    if (bookedClassID) dispatch(openCalendarAppointment(String(bookedClassID), getAPIFormattedDate(localStartDate)));
    else openClass(item);
  };
  const drawRow = (row: FinderRow) => {
    if (row.kind === 'day') return <H6 style={styles.day}>{row.title}</H6>;
    if (row.kind === 'class') {
      return <FindAClassListItem item={row.item} onBookedPress={openBooked} onBookPress={openClass} />;
    }
    return (
      <View style={styles.free}>
        <Cp style={styles.gray}>{strings.findAClassTexts.upcomingClassesNull.title}</Cp>
      </View>
    );
  };
  return (
    <View style={styles.screen}>
      <FindAClassHeader />
      <PagedList
        {...pages}
        data={rows}
        empty={<NullScreen type={NullScreen.Type.FindAClass} />}
        initialNumToRender={10}
        ItemSeparatorComponent={ListDivider}
        keyExtractor={({ key }) => key}
        ListHeaderComponent={<TooManyResults generation={classic} />}
        renderItem={({ item }) => drawRow(item)}
        threshold={0.75}
      />
    </View>
  );
};

const { grayText, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  badge: { position: 'absolute', top: 0, right: 0, pointerEvents: 'none' },
  day: { padding: 16, paddingBottom: 8, textTransform: 'uppercase' },
  free: { alignItems: 'center', justifyContent: 'center', height: 100 },
  gray: { color: grayText },
});
