import { AppointmentSource } from '@/common/group/types';
import type { AppointmentCalendarDetail } from '@/feature/schedule/appointments/types';

type Rights = {
  allowManageAppointment: boolean;
  isTrainer: boolean;
  hasPrivilegeManager: boolean;
  currentUserID: number;
  item: { detail: AppointmentCalendarDetail };
};

/**
 * Tells whether the user may cancel an appointment. Appointments of other systems can't be cancelled here. Trainers can cancel
 * their own, and managers can cancel all.
 */
export const allowDeleteAppointment = ({
  allowManageAppointment,
  isTrainer,
  hasPrivilegeManager,
  currentUserID,
  item: { detail },
}: Rights) =>
  allowManageAppointment &&
  isTrainer &&
  detail.appointmentSource === AppointmentSource.quillmoor &&
  (detail.trainerID === currentUserID || hasPrivilegeManager);
