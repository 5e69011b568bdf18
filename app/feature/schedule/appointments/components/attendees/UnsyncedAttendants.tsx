import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchUnsyncedAttendants } from '@/feature/schedule/appointments/actions';
import { AttendeeRow } from '@/feature/schedule/appointments/components/attendees/AttendeeRow';
import { ClientsSectionHeader } from '@/feature/schedule/appointments/components/attendees/ClientsSectionHeader';
import { getAttendeeKey, isXolAppointment } from '@/feature/schedule/appointments/rules';
import { getIsLoadingUnsyncedAttendants, getUnsyncedAttendants } from '@/feature/schedule/appointments/selectors';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { LinkButton } from '@/ui/buttons/LinkButton';

const CompleteList = ({ appointment }: { appointment: Appointment }) => {
  const dispatch = useDispatch();
  const [isExpanded, setExpanded] = useState(false);
  const attendees = useAppSelector(getUnsyncedAttendants);
  const isLoading = useAppSelector(getIsLoadingUnsyncedAttendants);
  const expand = () => {
    setExpanded(true);
    dispatch(fetchUnsyncedAttendants(appointment.id));
  };
  if (!isExpanded) {
    return <LinkButton linkButtonStyle={styles.link} onPress={expand} text={strings.appt.showCompleteList} />;
  }
  return (
    <>
      <ClientsSectionHeader title={strings.appointmentTexts.appointment.externalClients} />
      {isLoading && <ActivityIndicator style={styles.link} />}
      {attendees.map((attendee) => (
        <AttendeeRow appointment={appointment} attendee={attendee} key={getAttendeeKey(attendee)} />
      ))}
      {/* They couldn't be loaded. */}
      {!isLoading && !attendees.length && (
        <LinkButton linkButtonStyle={styles.link} onPress={expand} text={strings.appt.showCompleteList} />
      )}
    </>
  );
};

/** Shows a trainer on request who comes to a class of the club without being in the app. */
export const UnsyncedAttendants = ({ appointment }: { appointment: Appointment }) => {
  const isTrainer = useAppSelector(User.isTrainer);
  const { id, attendents = [], attendentsCount = 0 } = appointment;
  if (!isTrainer || !isXolAppointment(appointment) || attendentsCount <= attendents.length) return null;
  return (
    <View>
      <CompleteList appointment={appointment} key={id} />
    </View>
  );
};

const styles = StyleSheet.create({ link: { padding: 16 } });
