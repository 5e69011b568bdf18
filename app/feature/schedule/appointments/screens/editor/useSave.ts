import { useDispatch } from 'react-redux';
import { showPromt } from '@/core/requests/actions';
import { forPressedForm } from '@/core/requests/pressedForm';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { addAppointments, addRepeatAppointment, updateAppointment } from '@/feature/schedule/appointments/actions';
import { getAppointmentTimes } from '@/feature/schedule/appointments/repeats';
import { type AppointmentForm, toSavingData, toUpdate } from '@/feature/schedule/appointments/screens/editor/form';
import type { Appointment, AppointmentType } from '@/feature/schedule/appointments/types';
import { RepeatKind } from '@/feature/schedule/calendar/types';
import { alert } from '@/platform/alert/alert';
import type { FormEdit } from '@/ui/form/useEditor';

const { editor, personalOverBookingDialog } = strings.appointmentStrings;

const getAddAction = (form: AppointmentForm, type?: AppointmentType): Action | undefined => {
  const saving = toSavingData(form, type);
  if (form.repeat.repeat === RepeatKind.Never) return addAppointments(saving.data, [getAppointmentTimes(form)]);
  return saving.dates.length ? addRepeatAppointment(saving) : undefined;
};

/**
 * Returns a function that saves the form. If the trainer's personal calendar has an event at that time, it asks for a
 * confirmation first.
 */
export const useSave = (appointment?: Appointment, type?: AppointmentType) => {
  const dispatch = useDispatch();
  return (edit: FormEdit<AppointmentForm>, isBusy: boolean) => {
    const action = appointment ? updateAppointment(toUpdate(edit, appointment)) : getAddAction(edit.values, type);
    if (!action) {
      alert.show({ title: editor.noDays, message: editor.noDaysText });
      return;
    }
    if (!isBusy) {
      dispatch(action);
      return;
    }
    const { title, description, no, yes } = personalOverBookingDialog;
    const buttons = [
      { text: no, style: 'cancel' as const },
      { text: yes, onPress: forPressedForm(() => dispatch(action)) },
    ];
    dispatch(showPromt(title, description, buttons));
  };
};
