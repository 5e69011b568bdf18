import { AppointmentSource } from '@/common/group/types';
import type { AppointmentCalendarDetail } from '@/feature/schedule/appointments/types';

type Rights = {
  allowManageAppointment: boolean;
  isTrainer: boolean;
  hasPrivilegeManager: boolean;
  currentUserID: number;
  item: { detail: AppointmentCalendarDetail };
};

/** Appointments of other systems are cancelled there; trainers cancel their own, managers everyone's. */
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
