import { removeAppointment, showRefundDialog } from '@/feature/schedule/appointments/actions';
import { isPaidSession } from '@/feature/schedule/appointments/rules';
import { type Appointment, DELETE_ACTION, type DeleteAction } from '@/feature/schedule/appointments/types';

/** The trainer decides what becomes of the credits that the clients have paid with. */
export const getRemoveAction = (appointment: Appointment, deleteAction: DeleteAction = DELETE_ACTION.single) => {
  const { id, appointmentType, attendents = [] } = appointment;
  return isPaidSession(appointmentType) && (attendents.length || deleteAction !== DELETE_ACTION.single)
    ? showRefundDialog({ apptInfo: appointment, deleteAction, actionType: 'remove' })
    : removeAppointment({ id, deleteAction });
};
