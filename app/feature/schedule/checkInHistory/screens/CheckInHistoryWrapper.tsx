import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openWebPrintPage } from '@/feature/home/webPrintPage/actions';
import { printPageConfigs } from '@/feature/home/webPrintPage/printPageConfigs';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { fetchXolCheckInHistory } from '@/feature/schedule/checkInHistory/actions';
import { CheckInHistoryDateButton } from '@/feature/schedule/checkInHistory/components/CheckInHistoryDateButton';
import { CheckInHistoryItem } from '@/feature/schedule/checkInHistory/components/CheckInHistoryItem';
import { checkInHistoryImages } from '@/feature/schedule/checkInHistory/images';
import {
  buildRangeTitle,
  type CheckInRange,
  getBounds,
  getBoundsInUtc,
  getDefaultRange,
  getFirstDay,
} from '@/feature/schedule/checkInHistory/ranges';
import { getHistory, getStatus } from '@/feature/schedule/checkInHistory/selectors';
import { Hideable } from '@/platform/hideable/Hideable';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { XolCalendarPicker } from '@/ui/calendar/reimagine/XolCalendarPicker';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { NoContent } from '@/ui/loading/NoContent';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';

const { description, title } = strings.nullScreen.noCheckInHistory;

/** Lists the member's check-ins of the last two weeks, or of the selected days. */
export const CheckInHistoryWrapper = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const today = useAppSelector(getToday);
  const status = useAppSelector(getStatus);
  const [picked, setPicked] = useState<CheckInRange>();
  const [isPicking, setPicking] = useState(false);
  const range = picked ?? getDefaultRange(today);

  const [from, to] = getBoundsInUtc(range);
  const history = useAppSelector((state) => getHistory(state, from, to));
  const ask = useCallback(() => fetchXolCheckInHistory(from, to), [from, to]);
  const { load } = useLoadInFront(ask, useAppSelector(User.id));

  const print = () => {
    const { startDate, endDate } = getBounds(range);
    dispatch(openWebPrintPage(printPageConfigs.buildXolCheckInHistoryConfig(startDate, endDate)));
  };
  const pick = (days: string[]) => {
    const [startDate, endDate] = [days.at(0), days.at(-1)];
    if (startDate && endDate) setPicked({ startDate, endDate });
  };
  const Picker = allowTotalRedesign ? XolCalendarPicker : CalendarPicker;
  return (
    <>
      <Hideable isHidden={isPicking} style={styles.screen}>
        <Header
          {...buildHeaderProps({
            headerTitle: strings.checkInHistoryTexts.headerTitle,
            headerLeft: <BackButton />,
            headerRight: (
              <NavbarItem
                accessibilityLabel="Print"
                icon={checkInHistoryImages.download}
                onPress={print}
                style={styles.print}
              />
            ),
          })}
        />
        <Card>
          <View style={column}>
            <CheckInHistoryDateButton
              onPress={() => setPicking(true)}
              text={buildRangeTitle(range, allowTotalRedesign)}
            />
          </View>
          <FlatList
            contentContainerStyle={styles.content}
            data={history}
            ItemSeparatorComponent={Separator}
            keyExtractor={({ checkinDateTimeUtc, location }) => `${checkinDateTimeUtc}_${location}`}
            ListEmptyComponent={
              <NoContent
                empty={
                  <XolNullScreen
                    description={description}
                    icon={checkInHistoryImages.checkInHistory}
                    iconStyle={styles.picture}
                    style={styles.empty}
                    title={title}
                  />
                }
                onRetry={load}
                status={status}
              />
            }
            renderItem={({ item }) => <CheckInHistoryItem {...item} />}
          />
        </Card>
      </Hideable>
      <Picker
        endDate={range.endDate}
        maxDate={today}
        minDate={getFirstDay(today)}
        mode={DATE_PICKER_MODE.range}
        onDatesPicked={pick}
        onRequestClose={() => setPicking(false)}
        startDate={range.startDate}
        visible={isPicking}
      />
    </>
  );
};

const Separator = () => <ListDivider offsetHorizontal={10} />;

const { settingsBackgroundReimagine, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: settingsBackgroundReimagine },
  print: { width: 24, height: 24 },
  content: { flexGrow: 1 },
  picture: { width: 120, height: 120 },
  empty: { backgroundColor: white },
});
