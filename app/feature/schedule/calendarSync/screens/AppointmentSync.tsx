import { Fragment, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchCalendarList, selectCalendar } from '@/feature/schedule/calendarSync/actions';
import { CalendarSyncMessage } from '@/feature/schedule/calendarSync/components/CalendarSyncMessage';
import {
  CalendarSyncNoPermissionNullScreen,
  CalendarSyncNoResultNullScreen,
} from '@/feature/schedule/calendarSync/components/CalendarSyncNullScreens';
import { getSelectCalendarTimestamp, selectSuitableCalendars } from '@/feature/schedule/calendarSync/selectors';
import { NO_CALENDAR } from '@/feature/schedule/calendarSync/types';
import { useCalendarPermission } from '@/feature/schedule/calendarSync/useCalendarPermission';
import { useSyncLock } from '@/feature/schedule/calendarSync/useSyncLock';
import { alert } from '@/platform/alert/alert';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { SelectableItem } from '@/ui/list/selectable/SelectableItem';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';

const CalendarList = ({ isLocked }: { isLocked: boolean }) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const calendars = useAppSelector(selectSuitableCalendars);
  const selected = useAppSelector((state) => state.calendarSync.selectedCalendar);
  return (
    <ScrollView contentContainerStyle={allowTotalRedesign && styles.redesigned}>
      {isLocked && !allowTotalRedesign && <CalendarSyncMessage title={selected.title} />}
      {[NO_CALENDAR, ...calendars].map((calendar) => (
        <Fragment key={`${calendar.title} ${calendar.id}`}>
          <SelectableItem
            disabled={isLocked}
            onPress={() => dispatch(selectCalendar(calendar))}
            selected={calendar.id === selected.id}
            singleSelect
            size={ListItem.Size.Settings}
            text={calendar.title}
          />
          <ListDivider offset={16} />
        </Fragment>
      ))}
    </ScrollView>
  );
};

type Props = { route: { params?: { headerTitle?: string } } };

/** Lets the user select the phone's calendar in which the app shows their appointments. */
export const AppointmentSync = ({ route }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isGranted = useCalendarPermission();
  const isLocked = useSyncLock(useAppSelector(getSelectCalendarTimestamp));
  const isLoading = useAppSelector((state) => state.calendarSync.loading);
  const hasCalendars = useAppSelector((state) => selectSuitableCalendars(state).length > 0);

  useEffect(() => {
    if (!isLocked || !allowTotalRedesign) return;
    const { syncInProgressTitle, syncInProgressMessage } = strings.moreMenu.syncAppointment;
    alert.show({
      title: syncInProgressTitle,
      message: syncInProgressMessage,
      buttons: [{ text: strings.dialogs.ok }],
      cancelable: true,
    });
  }, [isLocked, allowTotalRedesign]);

  useEffect(() => {
    if (isGranted) dispatch(fetchCalendarList({ showPicker: false }));
  }, [dispatch, isGranted]);

  const drawContent = () => {
    if (isGranted === undefined) return null;
    if (!isGranted) return <CalendarSyncNoPermissionNullScreen />;
    if (isLoading) return null;
    return hasCalendars ? <CalendarList isLocked={isLocked} /> : <CalendarSyncNoResultNullScreen />;
  };

  return (
    <View style={[styles.screen, { backgroundColor: useTheme().appBar.backgroundColor }]}>
      <Header headerLeft={<BackButton />} headerTitle={route.params?.headerTitle ?? strings.moreMenu.appointmentSync} />
      <Card>
        {drawContent()}
        <FullScreenLoader inProgress={isLoading} />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  redesigned: { paddingTop: 12 },
});
