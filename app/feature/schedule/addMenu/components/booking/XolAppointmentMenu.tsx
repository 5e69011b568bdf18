import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { submenuOpen } from '@/feature/schedule/addMenu/actions';
import { AppointmentMenuItem } from '@/feature/schedule/addMenu/components/booking/AppointmentMenuItem';
import { describeAppointment } from '@/feature/schedule/addMenu/components/booking/AvailabilityAppointmentItem';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { isAppointmentMenuData } from '@/feature/schedule/addMenu/pageData';
import { shownPage } from '@/feature/schedule/addMenu/selectors';
import { APPOINTMENT_AVAILABILITY_PICKER_MODE, MENU_TYPE, type MenuPageProps } from '@/feature/schedule/addMenu/types';
import { useClubAppointments } from '@/feature/schedule/appointments/components/booking/useClubAppointments';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';

const mode = APPOINTMENT_AVAILABILITY_PICKER_MODE.NEW_SELF_BOOK;

/**
 * The appointment types that members can book at their club. If `data` names a type, for example one that was just paid for,
 * shows only this type.
 */
export const XolAppointmentMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const data = useAppSelector(shownPage)?.data;
  const { appointments, isLoading, hasFailed, load } = useClubAppointments();
  const types = isAppointmentMenuData(data)
    ? appointments.filter((one) => one.externalAppointmentTypeID === data.appointmentTypeID)
    : appointments;

  const openFreeTimes = (appointmentTypeID: string, _isFree: boolean, levelID: string) =>
    dispatch(submenuOpen(MENU_TYPE.XOL_APPOINTMENT_AVAILABILITY_PICKER, { mode, appointmentTypeID, levelID }));
  const drawEmpty = () => {
    if (isLoading) return null;
    if (hasFailed) return <NullScreen onRetry={load} type="somethingWentWrong" useDarkMode />;
    const { nullscreenTitle } = strings.appointmentSelfBooking;
    return (
      <NullScreen
        text={strings.appt.paidErrorDescription(false, false)}
        title={nullscreenTitle}
        type="appointmentAvailability"
        useDarkMode
      />
    );
  };
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      <ProgressLayoutWithChildren refreshing={isLoading && !types.length}>
        <FlatList
          contentContainerStyle={!types.length && styles.empty}
          data={types}
          keyExtractor={(one) => one.externalAppointmentTypeID + one.eventLevelID}
          ListEmptyComponent={drawEmpty()}
          refreshControl={<RefreshTintedControl onRefresh={load} refreshing={false} />}
          renderItem={({ item }) => (
            <AppointmentMenuItem
              appointmentDetail={describeAppointment(item.duration, item.eventLevelName)}
              appointmentTypeID={item.externalAppointmentTypeID}
              handleItemPress={openFreeTimes}
              isFree={item.isFree}
              isVirtual={item.isVideoCall}
              levelID={item.eventLevelID}
              name={item.name}
            />
          )}
        />
      </ProgressLayoutWithChildren>
    </SubMenuAnimatedContainer>
  );
};

const styles = StyleSheet.create({ empty: { flexGrow: 1 } });
