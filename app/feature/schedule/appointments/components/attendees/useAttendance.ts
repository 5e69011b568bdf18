import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { useAppSelector } from '@/core/store/select';
import { cancelCheckInClass, markAppointmentAsAttended } from '@/feature/schedule/appointments/actions';
import { getAttendeeKey } from '@/feature/schedule/appointments/rules';
import { canTakeAttendance } from '@/feature/schedule/appointments/selectors';
import type { Appointment, AppointmentAttendee } from '@/feature/schedule/appointments/types';

const toID = ({ userID, externalID }: AppointmentAttendee) => (userID === undefined ? { externalID } : { userID });

type Draft = { ticked: string[]; isCheckedInTab: boolean };

/**
 * Returns which attendees of a class the trainer has ticked, and the functions that mark them as present or remove this mark.
 * The ticks are stored, so that they survive a kill of the app.
 */
export const useAttendance = (appointment: Appointment) => {
  const { id, attendents = [] } = appointment;
  const dispatch = useDispatch();
  const canMark = useAppSelector(canTakeAttendance(appointment));
  const key = `attendance_${id}`;
  const draft: Draft | undefined = useAppSelector((state) => workflowStateSelectors.state(state, key));
  const [isCheckedInTab, setCheckedInTab] = useState(draft?.isCheckedInTab ?? false);
  const ticked = draft?.ticked ?? [];
  const setTicked = (keys: string[]) =>
    dispatch(keys.length ? updateWorkflowState({ ticked: keys, isCheckedInTab }, key) : finishSpecificWorkflow(key));

  const markable = canMark ? attendents.filter(({ checkedIn = false }) => checkedIn === isCheckedInTab) : [];
  const selected = markable.filter((attendee) => ticked.includes(getAttendeeKey(attendee)));
  // Removes the ticks of attendees who were marked or who have left the class. Otherwise they would be ticked again after they
  // come back.
  useEffect(() => {
    if (canMark && appointment.attendents && selected.length < ticked.length) setTicked(selected.map(getAttendeeKey));
  });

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
