import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { AttendeeRow } from '@/feature/schedule/appointments/components/attendees/AttendeeRow';
import { ClientsSectionHeader } from '@/feature/schedule/appointments/components/attendees/ClientsSectionHeader';
import { UnsyncedAttendants } from '@/feature/schedule/appointments/components/attendees/UnsyncedAttendants';
import {
  filterAppointmentCurrentUser,
  getAttendeeKey,
  isClassEventCategory,
  isXolAppointment,
  sortAppointmentUsers,
} from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';
import { DarkGround } from '@/ui/text/DarkGround';

const isInGroup = (appointment: Appointment) =>
  isClassEventCategory(appointment) || appointment.appointmentType?.isGroupAppointment === true;

const EmptyGroup = () => (
  <View style={styles.nobody}>
    <TextNullScreen size={TextNullScreen.Size.Medium} type={TextNullScreen.Type.ApptClientsList} />
  </View>
);
/** Shown if the trainer hasn't selected a client for the appointment. */
const NoClient = () => (
  <ListItem size={ListItem.Size.Medium}>
    <View style={styles.row}>
      <ProfilePicture />
      <ListTitle>{strings.appt.errorMissingClient}</ListTitle>
    </View>
  </ListItem>
);

/** The header of the list of attendees, with the counts that the viewer may see. */
export const AttendeeCounts = ({ appointment }: { appointment: Appointment }) => {
  const title = useAppSelector(Group.getClientTitle);
  const isTrainer = useAppSelector(User.isTrainer);
  const isClientSession = useAppSelector(User.isClientSession);
  const { appointmentType, attendents = [], attendentsCount, numberOfAttendeesOverride } = appointment;
  // The dark screens already show the number of enrolled clients above the list, so this header leaves it out.
  const isOnDark = useContext(DarkGround);
  const isGroup = isInGroup(appointment);
  const attendance = {
    checkedIn: attendents.filter(({ checkedIn }) => checkedIn).length,
    maxCheckedIn: attendents.length,
  };
  return (
    <ClientsSectionHeader
      title={`${title}s`}
      {...(isGroup &&
        !isOnDark && {
          enrolled: attendentsCount ?? attendents.length,
          maxClients: numberOfAttendeesOverride ?? appointmentType?.numberOfAttendees,
        })}
      {...(isGroup && isTrainer && !isClientSession && attendance)}
    />
  );
};

/** Lists the attendees. Club members see only themselves. */
export const ClientsList = ({ appointment }: { appointment: Appointment }) => {
  const ownID = useAppSelector((state) => User.id(state, true));
  const isTrainer = useAppSelector(User.isTrainer);
  const isOnDark = useContext(DarkGround);
  const { attendents = [], attendentsCount = 0 } = appointment;
  const getShown = () => {
    if (isTrainer) return attendents;
    const choose = isXolAppointment(appointment) ? filterAppointmentCurrentUser : sortAppointmentUsers;
    return choose(ownID, attendents);
  };
  const shown = getShown();
  // The list can be empty although there are attendees: club members see only themselves, and trainers at first only the attendees
  // who have an account in the app.
  const isNobodyBooked = !attendents.length && !attendentsCount;
  return (
    <>
      <AttendeeCounts appointment={appointment} />
      {shown.map((attendee) => (
        <AttendeeRow appointment={appointment} attendee={attendee} key={getAttendeeKey(attendee)} />
      ))}
      {isNobodyBooked && !isOnDark && (isInGroup(appointment) ? <EmptyGroup /> : <NoClient />)}
      <UnsyncedAttendants appointment={appointment} />
    </>
  );
};

const styles = StyleSheet.create({
  nobody: { paddingVertical: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
