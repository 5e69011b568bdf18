import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { submenuOpen } from '@/feature/schedule/addMenu/actions';
import { AppointmentMenuItem } from '@/feature/schedule/addMenu/components/booking/AppointmentMenuItem';
import { describeAppointment } from '@/feature/schedule/addMenu/components/booking/AvailabilityAppointmentItem';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import {
  APPOINTMENT_AVAILABILITY_PICKER_MODE,
  MENU_TYPE,
  type MenuPageProps,
  type QMAvailabilityData,
} from '@/feature/schedule/addMenu/types';
import { getAvailabilityAppointmentTypeList } from '@/feature/schedule/appointments/actions';
import { getSelfBookableAppointmentTypes, isVirtualAppointment } from '@/feature/schedule/appointments/rules';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';

const { nullscreenDescription, nullscreenTitle } = strings.appointmentSelfBooking;

/** The appointment types that clients can book with their trainer. */
export const AppointmentMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const { trainerID, trainerName } = useAppSelector(User.profile);
  const trainer = useAppSelector((state) => (trainerID ? User.profileById(state, trainerID) : undefined));
  const { appointmentType, error, isLoadingAppointmentType } = useAppSelector(
    ({ appointments }) => appointments.appointmentTypeReducer,
  );
  const isVideoCoachingEnabled = useAppSelector(Group.isVideoCoachingEnabled);
  const types = trainerID ? getSelfBookableAppointmentTypes(appointmentType, isVideoCoachingEnabled) : [];

  const load = () => {
    if (!trainerID) return;
    dispatch(getUserProfiles([trainerID]));
    dispatch(getAvailabilityAppointmentTypeList(trainerID));
  };
  const loadFor = useEffectEvent((_trainerID?: number) => load());
  useEffect(() => loadFor(trainerID), [trainerID]);

  const openFreeTimes = (appointmentTypeID: number, isVirtual: boolean) => {
    const data: QMAvailabilityData = {
      mode: APPOINTMENT_AVAILABILITY_PICKER_MODE.NEW_SELF_BOOK,
      appointmentTypeID,
      initTrainerID: trainerID,
      initTrainerName: trainerName ?? User.userName(trainer),
      initTrainerProfileIconUrl: trainer?.profileIconUrl,
      isVirtual,
    };
    dispatch(submenuOpen(MENU_TYPE.APPOINTMENT_AVAILABILITY_PICKER, data));
  };
  const drawEmpty = () => {
    if (isLoadingAppointmentType) return null;
    if (error) return <NullScreen onRetry={load} type="somethingWentWrong" useDarkMode />;
    return (
      <NullScreen text={nullscreenDescription} title={nullscreenTitle} type="appointmentAvailability" useDarkMode />
    );
  };
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      <ProgressLayoutWithChildren refreshing={isLoadingAppointmentType && !types.length}>
        <FlatList
          contentContainerStyle={!types.length && styles.empty}
          data={types}
          keyExtractor={(type) => String(type.appointmentTypeID)}
          ListEmptyComponent={drawEmpty()}
          refreshControl={<RefreshTintedControl onRefresh={load} refreshing={false} />}
          renderItem={({ item }) => (
            <AppointmentMenuItem
              appointmentDetail={describeAppointment(item.duration)}
              appointmentTypeID={item.appointmentTypeID}
              handleQMItemPress={openFreeTimes}
              isVirtual={isVirtualAppointment(item)}
              name={item.name}
            />
          )}
        />
      </ProgressLayoutWithChildren>
    </SubMenuAnimatedContainer>
  );
};

const styles = StyleSheet.create({ empty: { flexGrow: 1 } });
