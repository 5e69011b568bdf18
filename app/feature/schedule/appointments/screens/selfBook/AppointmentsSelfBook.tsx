import { useCallback, useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { icons } from '@/common/theme/icons';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { isLoadingPurchases } from '@/feature/purchases/sessionCredits/selectors';
import {
  getAvailabilityAppointmentTypeList,
  setAppointmentSelfBookDate,
} from '@/feature/schedule/appointments/actions';
import {
  getSelfBookableAppointmentTypes,
  isPaidSession,
  isVirtualAppointment,
} from '@/feature/schedule/appointments/rules';
import { AppointmentSelfBookTypeItem } from '@/feature/schedule/appointments/screens/selfBook/AppointmentSelfBookTypeItem';
import { useCreditCount } from '@/feature/schedule/appointments/screens/selfBook/useCreditCount';
import {
  getAppointmentSelfBookDate,
  getAppointmentType,
  getAppointmentTypeLoading,
} from '@/feature/schedule/appointments/selectors';
import type { AppointmentType } from '@/feature/schedule/appointments/types';
import { DotMarkCalendar } from '@/ui/calendar/dayStrip/DotMarkCalendar';
import { Card } from '@/ui/form/Card';
import { Icon } from '@/ui/images/icon/Icon';
import { ListDivider } from '@/ui/list/ListDivider';
import { NoContent } from '@/ui/loading/NoContent';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { column } from '@/ui/screen/screenSize';
import { H5 } from '@/ui/text/Typography';

const texts = strings.appointmentStrings.bookNextAppointment;

const ListEmpty = () => (
  <View style={styles.empty}>
    <Icon icon={icons.qmFitness} size={48} />
    <H5>{texts.noAppointmentsAvailable}</H5>
  </View>
);

/** The day on which the free times begin. What can be booked doesn't depend on it. */
const DatePicker = () => {
  const dispatch = useDispatch();
  const date = useAppSelector(getAppointmentSelfBookDate);
  const pick = useCallback(
    (picked: Date) => dispatch(setAppointmentSelfBookDate({ date: getAPIFormattedDate(picked) })),
    [dispatch],
  );
  return (
    <View style={styles.days}>
      <DotMarkCalendar onSelectDate={pick} selectedCalendarDate={dayjs(date).toDate()} />
    </View>
  );
};

/** What clients can book with their trainer. */
export const AppointmentsSelfBook = () => {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const { trainerID } = useAppSelector(User.profile);
  const isVideoCoachingEnabled = useAppSelector(Group.isVideoCoachingEnabled);
  const types = getSelfBookableAppointmentTypes(useAppSelector(getAppointmentType), isVideoCoachingEnabled);
  const hasFailed = useAppSelector(({ appointments }) => Boolean(appointments.appointmentTypeReducer.error));
  const isLoadingTypes = useAppSelector(getAppointmentTypeLoading);
  const isLoadingCredits = useAppSelector(isLoadingPurchases);
  const isLoading = isLoadingTypes || isLoadingCredits;
  const countCredits = useCreditCount();

  const load = useCallback(() => {
    if (!trainerID) return;
    dispatch(getAvailabilityAppointmentTypeList(trainerID));
    dispatch(fetchCreditList());
  }, [dispatch, trainerID]);
  useEffect(load, [load]);

  const tellPrice = (type: AppointmentType) => {
    if (!isPaidSession(type)) return texts.freeSession;
    const count = countCredits(type.appointmentTypeID);
    return count === undefined ? undefined : texts.availableCredits(count);
  };
  const openSlots = (appointmentId: number) =>
    dispatch(
      navigateTo(
        RouteNames.AppointmentSelfBookSlots,
        { appointmentId, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } },
        `selfBook/${appointmentId}`,
      ),
    );
  return (
    <>
      <HideTalkingHead />
      <Header headerLeft={<BackButton />} headerTitle={texts.bookAndReserve} />
      <Card>
        <DatePicker />
        <ListDivider />
        <View style={styles.list}>
          {!isLoading && (
            <FlatList
              contentContainerStyle={[styles.rows, { paddingBottom: bottom }]}
              data={types}
              ItemSeparatorComponent={ListDivider}
              keyExtractor={({ appointmentTypeID }) => String(appointmentTypeID)}
              ListEmptyComponent={
                <NoContent empty={<ListEmpty />} onRetry={load} status={hasFailed ? Status.Error : Status.Success} />
              }
              refreshControl={<RefreshTintedControl onRefresh={load} refreshing={false} />}
              renderItem={({ item }) => (
                <AppointmentSelfBookTypeItem
                  details={tellPrice(item)}
                  duration={item.duration}
                  id={Number(item.appointmentTypeID)}
                  name={item.name}
                  onPress={openSlots}
                  virtual={isVirtualAppointment(item)}
                />
              )}
            />
          )}
          <ProgressLayoutOverlay refreshing={isLoading} />
        </View>
      </Card>
    </>
  );
};

const styles = StyleSheet.create({
  days: { paddingVertical: 16 },
  list: { flex: 1 },
  rows: { ...column, flexGrow: 1 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
});
