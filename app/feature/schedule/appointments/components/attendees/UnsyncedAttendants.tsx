/*
 * Offers a button below the attendees of a club's class and, once pressed, replaces it with a list
 * of the attendees who aren't in the appointment's own data. The request starts only when that
 * list is mounted, so nothing is loaded for trainers who don't ask. The attendees and the loading
 * state are read from the store.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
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

const ShowButton = ({ onPress }: { onPress: () => void }) => (
  <LinkButton linkButtonStyle={styles.link} onPress={onPress} text={strings.appt.showCompleteList} />
);

/**
 * Mounting this starts the request. The button below the list sends the same request again, but
 * directly, because the component is already mounted.
 */
const CompleteList = ({ appointment }: { appointment: Appointment }) => {
  const dispatch = useDispatch();
  const attendees = useAppSelector(getUnsyncedAttendants);
  const isLoading = useAppSelector(getIsLoadingUnsyncedAttendants);
  useLoadInFront(fetchUnsyncedAttendants, appointment.id);
  return (
    <>
      <ClientsSectionHeader title={strings.appointmentTexts.appointment.externalClients} />
      {isLoading && <ActivityIndicator style={styles.link} />}
      {attendees.map((attendee) => (
        <AttendeeRow appointment={appointment} attendee={attendee} key={getAttendeeKey(attendee)} />
      ))}
      {/* The request failed, so offer the button again. */}
      {!isLoading && !attendees.length && (
        <ShowButton onPress={() => dispatch(fetchUnsyncedAttendants(appointment.id))} />
      )}
    </>
  );
};

/** On request, shows a trainer the attendees of a club's class who have no account in the app. */
export const UnsyncedAttendants = ({ appointment }: { appointment: Appointment }) => {
  const isTrainer = useAppSelector(User.isTrainer);
  // Holds the ID of the expanded appointment instead of a boolean. If this component is reused for
  // another appointment, the list is closed again: with 7 expanded, appointment 8 shows the
  // button.
  const [expanded, setExpanded] = useState<number>();
  const { id, attendents = [], attendentsCount = 0 } = appointment;
  // The count includes attendees who are missing from attendents. With a count of 12 and 9
  // attendees, 3 are missing and the button appears, with 9 and 9 it doesn't. A missing count is
  // taken as 0, so nothing is shown. This return has to stay below the hooks, which must run on
  // each render.
  if (!isTrainer || !isXolAppointment(appointment) || attendentsCount <= attendents.length) return null;
  return (
    <View>
      {expanded === id ? <CompleteList appointment={appointment} /> : <ShowButton onPress={() => setExpanded(id)} />}
    </View>
  );
};

const styles = StyleSheet.create({ link: { padding: 16 } });
