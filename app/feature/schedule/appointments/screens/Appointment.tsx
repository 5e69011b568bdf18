import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { ActivityIndicator, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { ERRORS } from '@/core/requests/errorType';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchAppointment, setAppointmentScreenEditMode } from '@/feature/schedule/appointments/actions';
import { GradientOverlayCloseButton } from '@/feature/schedule/appointments/components/details/GradientOverlayCloseButton';
import { isXolAppointment, isXolClassAppointment } from '@/feature/schedule/appointments/rules';
import { AppointmentScreenClient } from '@/feature/schedule/appointments/screens/client/AppointmentScreenClient';
import { ClubAppointment } from '@/feature/schedule/appointments/screens/club/ClubAppointment';
import { AppointmentScreen } from '@/feature/schedule/appointments/screens/editor/AppointmentScreen';
import { AppointmentPages } from '@/feature/schedule/appointments/screens/tiles/AppointmentPages';
import { getAppointment, isAppointmentLoading } from '@/feature/schedule/appointments/selectors';
import { NoContent } from '@/ui/loading/NoContent';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';

/**
 * Shown while the appointment is loading, or if it no longer exists. Shows no form, so that the user doesn't fill in a new
 * appointment by mistake.
 */
const Awaited = ({ id, isDark }: { id: number; isDark: boolean }) => {
  const dispatch = useDispatch();
  const isLoading = useAppSelector(isAppointmentLoading(id));
  const load = () => dispatch(fetchAppointment(id));
  const status = isLoading ? Status.Loading : ERRORS.ENTRY_DELETED;
  if (isDark) {
    return (
      <SafeAreaView style={styles.dark}>
        <StatusBar barStyle="light-content" />
        <View style={styles.close}>
          <GradientOverlayCloseButton />
        </View>
        <NoContent
          loader={<ActivityIndicator color={colors.white} size="large" style={styles.loader} />}
          onRetry={load}
          status={status}
          useDarkMode
        />
      </SafeAreaView>
    );
  }
  return (
    <View style={styles.screen}>
      <Header headerLeft={<CloseButton />} headerTitle={strings.thingsToDo.appointment} />
      <NoContent onRetry={load} status={status} />
    </View>
  );
};

/**
 * Shows an appointment, or the form for a new one. Clients can't edit appointments, and nobody can edit the classes of a club.
 */
export const Appointment = ({ route: { name, params } }: ScreenProps<'Appointment'>) => {
  const { id, date, eventCategory, senderID } = params;
  const dispatch = useDispatch();
  const appointment = useWhileLeaving(useAppSelector(getAppointment(id)));
  const { allowTotalRedesign } = useFeatureFlags();
  const isClient = useAppSelector(User.isClient);
  const isLoading = useAppSelector(isAppointmentLoading(id));
  // After a restart, the app can reopen this screen before the appointment is loaded. Load it only when the screen
  // opens: if it disappears later, it was deleted, or this user may not see it any more.
  const loadIfUnknown = useEffectEvent(() => {
    if (id && !appointment && !isLoading) dispatch(fetchAppointment(id));
  });
  useLayoutEffect(() => loadIfUnknown(), []);
  const [isPickingClients, setPickingClients] = useState(false);

  if (id && !appointment) {
    // Use the same background as the appointment that will appear.
    const isDark = allowTotalRedesign && (isClient || (name as RouteName) === RouteNames.AppointmentScreenClient);
    return <Awaited id={id} isDark={isDark} />;
  }
  if (appointment && allowTotalRedesign && isXolAppointment(appointment)) {
    return <ClubAppointment appointment={appointment} />;
  }
  if (appointment && (isClient || isXolClassAppointment(appointment))) {
    return <AppointmentScreenClient appointment={appointment} />;
  }
  const editor = (
    <AppointmentScreen
      appointment={appointment}
      date={date}
      eventCategory={eventCategory}
      isPickingClients={isPickingClients}
      senderID={senderID}
      setPickingClients={setPickingClients}
    />
  );
  if (!appointment) return editor;
  const addClients = () => {
    setPickingClients(true);
    dispatch(setAppointmentScreenEditMode(appointment.id, true));
  };
  return (
    <AppointmentPages addClients={addClients} appointment={appointment}>
      {editor}
    </AppointmentPages>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  dark: { flex: 1, backgroundColor: colors.neutral[500] },
  loader: { flex: 1 },
  close: { paddingVertical: 8, paddingHorizontal: 16 },
});
