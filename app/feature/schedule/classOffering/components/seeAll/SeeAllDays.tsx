import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { DisplayDateDateFormat, getFormattedDate } from '@/common/dates/dateHelpers';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { appendSeeAllClassOffering, fetchSeeAllClassOffering } from '@/feature/schedule/classOffering/actions';
import { ClassItem } from '@/feature/schedule/classOffering/components/seeAll/ClassItem';
import { getSeeAll } from '@/feature/schedule/classOffering/selectors';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { PagedList } from '@/ui/list/PagedList';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Lists the classes of all days, in the classic look. */
export const SeeAllDays = () => {
  const dispatch = useDispatch();
  const { sections, fetchStatus } = useAppSelector(getSeeAll);
  const today = useAppSelector(getToday);
  const rows = useMemo(
    () => sections.flatMap(({ localDate, ids }) => (localDate < today ? [] : [localDate, ...ids])),
    [sections, today],
  );
  return (
    <PagedList
      contentContainerStyle={styles.list}
      data={rows}
      empty={<NullScreen type={NullScreen.Type.ClassOfferingOld} />}
      initialNumToRender={10}
      ItemSeparatorComponent={ListDivider}
      keyExtractor={String}
      loaded={sections}
      onNextPage={() => dispatch(appendSeeAllClassOffering())}
      onRefresh={() => dispatch(fetchSeeAllClassOffering())}
      renderItem={({ item }) =>
        typeof item === 'string' ? (
          <ListSection title={getFormattedDate(item, DisplayDateDateFormat)} />
        ) : (
          <ClassItem id={item} />
        )
      }
      status={fetchStatus}
      threshold={0.75}
    />
  );
};

const styles = StyleSheet.create({ list: { flexGrow: 1 } });
