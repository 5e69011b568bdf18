import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { cancelCheckInClass, markAppointmentAsAttended } from '@/feature/schedule/appointments/actions';
import { getAttendeeKey } from '@/feature/schedule/appointments/rules';
import { canTakeAttendance } from '@/feature/schedule/appointments/selectors';
import type { Appointment, AppointmentAttendee } from '@/feature/schedule/appointments/types';

const toID = ({ userID, externalID }: AppointmentAttendee) => (userID === undefined ? { externalID } : { userID });

/**
 * Those of a class whom its trainer has ticked. On the tab of those who are booked they can be marked as there, and on that of
 * those who are there this can be taken back.
 */
export const useAttendance = (appointment: Appointment) => {
  const { id, attendents = [] } = appointment;
  const dispatch = useDispatch();
  const canMark = useAppSelector(canTakeAttendance(appointment));
  const [isCheckedInTab, setCheckedInTab] = useState(false);
  const [ticked, setTicked] = useState<string[]>([]);

  const markable = canMark ? attendents.filter(({ checkedIn = false }) => checkedIn === isCheckedInTab) : [];
  const selected = markable.filter((attendee) => ticked.includes(getAttendeeKey(attendee)));
  // Whoever has been marked, or has left the class, isn't ticked when they come back.
  if (selected.length < ticked.length) setTicked(selected.map(getAttendeeKey));

  return {
    canMark,
    isCheckedInTab,
    showTab: (isCheckedIn: boolean) => {
      setCheckedInTab(isCheckedIn);
      setTicked([]);
    },
    markable,
    selected,
    toggle: (attendee: AppointmentAttendee) => {
      const key = getAttendeeKey(attendee);
      setTicked(ticked.includes(key) ? ticked.filter((one) => one !== key) : [...ticked, key]);
    },
    toggleAll: () => setTicked(selected.length === markable.length ? [] : markable.map(getAttendeeKey)),
    mark: () => {
      const attendees = selected.map(toID);
      dispatch(isCheckedInTab ? cancelCheckInClass(id, attendees) : markAppointmentAsAttended(attendees, id));
    },
  };
};
export type Attendance = ReturnType<typeof useAttendance>;
