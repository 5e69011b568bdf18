import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { TooManyResults } from '@/feature/schedule/classes/components/finder/TooManyResults';
import { useFinder } from '@/feature/schedule/classes/components/finder/useFinder';
import { SelectedFilterValues } from '@/feature/schedule/classes/components/finderReimagine/SelectedFilterValues';
import { FindAClassListItemReimagine } from '@/feature/schedule/classes/components/row/FindAClassListItemReimagine';
import { getRange } from '@/feature/schedule/classes/filter/ranges';
import { redesigned } from '@/feature/schedule/classes/generations';
import { classImages } from '@/feature/schedule/classes/images';
import { DotMarkCalendar } from '@/ui/calendar/dayStrip/DotMarkCalendar';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { PagedList } from '@/ui/list/PagedList';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { column } from '@/ui/screen/screenSize';
import { H5 } from '@/ui/text/Typography';

const texts = strings.findAClassReimagineTexts;
const { filterActions, filters } = redesigned;

const FindAClassHeader = () => {
  const dispatch = useDispatch();
  const openFilters = () =>
    dispatch(navigateTo(RouteNames.ClassFiltersReimagine, { transition: { type: 'slideVertical' } }));
  return (
    <Header
      {...buildHeaderProps({
        headerTitle: texts.findClasses,
        headerLeft: <BackButton />,
        headerRight: <NavbarText onPress={openFilters} text={texts.filter.filterTitle} />,
      })}
    />
  );
};

/** The class search in the redesigned look, which lists the classes of one day. */
export const FindAClassScreenReimagine = () => {
  const dispatch = useDispatch();
  const { classes, openClass, pages } = useFinder(redesigned, true);
  const { startDate } = useAppSelector(filters.getClassFiltersState);
  const day = useMemo(() => dayjs(startDate).toDate(), [startDate]);
  const chooseDay = useCallback(
    (date: Date) => {
      const range = getRange(date);
      dispatch(filterActions.setDateRangeForClassFilterAction(range.startDate, range.endDate));
    },
    [dispatch],
  );
  return (
    <View style={styles.screen}>
      <FindAClassHeader />
      <Card>
        <View style={styles.content}>
          <H5 style={styles.title}>{texts.upcomingClasses}</H5>
          <DotMarkCalendar onSelectDate={chooseDay} selectedCalendarDate={day} />
          <SelectedFilterValues />
          <PagedList
            {...pages}
            data={classes}
            empty={
              <XolNullScreen
                icon={classImages.fitnessClass}
                style={styles.empty}
                title={texts.upcomingClassesNull.title}
              />
            }
            ItemSeparatorComponent={ListDivider}
            keyExtractor={({ externalID }) => externalID}
            ListHeaderComponent={<TooManyResults generation={redesigned} />}
            renderItem={({ item }) => <FindAClassListItemReimagine item={item} onBookPress={openClass} />}
            threshold={0.75}
          />
        </View>
      </Card>
    </View>
  );
};

const { settingsBackgroundReimagine, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: settingsBackgroundReimagine },
  content: { ...column, flex: 1 },
  title: { padding: 16 },
  empty: { flex: 0, marginTop: 28, backgroundColor: white },
});
