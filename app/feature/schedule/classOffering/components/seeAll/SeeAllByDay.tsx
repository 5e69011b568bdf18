import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ClassItem } from '@/feature/schedule/classOffering/components/seeAll/ClassItem';
import { useDayClasses } from '@/feature/schedule/classOffering/useDayClasses';
import { DotMarkCalendar } from '@/ui/calendar/dayStrip/DotMarkCalendar';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { NoContent } from '@/ui/loading/NoContent';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import { H5 } from '@/ui/text/Typography';

/** Lists the classes of one selected day, in the redesigned look. */
export const SeeAllByDay = () => {
  const today = useAppSelector(getToday);
  const [chosen, setChosen] = useState<Date>();
  // Until the user selects a day, the list shows the current day, also after midnight.
  const day = useMemo(() => chosen ?? dayjs(today).toDate(), [chosen, today]);
  const { ids, status, isRefreshing, onRefresh } = useDayClasses(getAPIFormattedDate(day));
  return (
    <Card>
      <View style={styles.content}>
        <H5 style={styles.title}>{strings.classOfferingTexts.classes}</H5>
        <DotMarkCalendar onSelectDate={setChosen} selectedCalendarDate={day} />
        <FlatList
          contentContainerStyle={styles.list}
          data={ids}
          ItemSeparatorComponent={ListDivider}
          keyExtractor={String}
          ListEmptyComponent={
            <NoContent
              empty={<NullScreen type={NullScreen.Type.ClassOffering} />}
              onRetry={onRefresh}
              status={status}
            />
          }
          refreshControl={<RefreshTintedControl onRefresh={onRefresh} refreshing={isRefreshing} />}
          renderItem={({ item }) => <ClassItem id={item} />}
        />
      </View>
    </Card>
  );
};

const styles = StyleSheet.create({
  content: { ...column, flex: 1 },
  title: { padding: 16 },
  list: { flexGrow: 1 },
});
