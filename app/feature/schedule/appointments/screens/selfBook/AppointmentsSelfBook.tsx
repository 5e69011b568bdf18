import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { isLoadingCredits } from '@/feature/purchases/sessionCredits/selectors';
import { getAvailabilityAppointmentTypeList } from '@/feature/schedule/appointments/actions';
import { AppointmentSelfBookTypeItem } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookTypeItem';
import { BookingDayStrip } from '@/feature/schedule/appointments/components/booking/BookingDayStrip';
import { NoAppointments } from '@/feature/schedule/appointments/components/booking/NoAppointments';
import { useCreditCount } from '@/feature/schedule/appointments/components/booking/useCreditCount';
import {
  getSelfBookableAppointmentTypes,
  isPaidSession,
  isVirtualAppointment,
} from '@/feature/schedule/appointments/rules';
import { getAppointmentType, getAppointmentTypeLoading } from '@/feature/schedule/appointments/selectors';
import type { AppointmentType } from '@/feature/schedule/appointments/types';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { NoContent } from '@/ui/loading/NoContent';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';

const texts = strings.appointmentStrings.bookNextAppointment;

/** Lists the appointment types that the client can book with their trainer. */
export const AppointmentsSelfBook = () => {
  const dispatch = useDispatch();
  const { trainerID } = useAppSelector(User.profile);
  const isVideoCoachingEnabled = useAppSelector(Group.isVideoCoachingEnabled);
  const types = getSelfBookableAppointmentTypes(useAppSelector(getAppointmentType), isVideoCoachingEnabled);
  const hasFailed = useAppSelector(({ appointments }) => Boolean(appointments.appointmentTypeReducer.error));
  const isLoadingTypes = useAppSelector(getAppointmentTypeLoading);
  const areCreditsLoading = useAppSelector(isLoadingCredits);
  const isLoading = !types.length && (isLoadingTypes || areCreditsLoading);
  const countCredits = useCreditCount();

  const load = useCallback(() => {
    if (!trainerID) return;
    dispatch(getAvailabilityAppointmentTypeList(trainerID));
    dispatch(fetchCreditList());
  }, [dispatch, trainerID]);
  useEffect(load, [load]);

  const formatCredits = (type: AppointmentType) => {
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
        <BookingDayStrip />
        <ListDivider />
        <View style={styles.list}>
          {!isLoading && (
            <FlatList
              contentContainerStyle={styles.rows}
              data={types}
              ItemSeparatorComponent={ListDivider}
              keyExtractor={({ appointmentTypeID }) => String(appointmentTypeID)}
              ListEmptyComponent={
                <NoContent
                  empty={<NoAppointments />}
                  onRetry={load}
                  status={hasFailed ? Status.Error : Status.Success}
                />
              }
              refreshControl={<RefreshTintedControl onRefresh={load} refreshing={false} />}
              renderItem={({ item }) => (
                <AppointmentSelfBookTypeItem
                  details={formatCredits(item)}
                  duration={item.duration}
                  name={item.name}
                  onPress={() => openSlots(Number(item.appointmentTypeID))}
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
  list: { flex: 1 },
  rows: { ...column, flexGrow: 1 },
});
