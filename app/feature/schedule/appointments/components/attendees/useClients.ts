import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { addNames } from '@/feature/schedule/appointments/rules';
import type { Client } from '@/feature/schedule/appointments/screens/editor/form';
import type { AppointmentAttendee } from '@/feature/schedule/appointments/types';

/**
 * Adds names and pictures to these clients. Takes them from the appointment, the trainer's client list or the loaded profiles.
 */
export const useClients = (clients: Client[], attendents: AppointmentAttendee[] = []): AppointmentAttendee[] => {
  const own = useAppSelector(User.clients);
  const profiles = useAppSelector(User.profiles);
  return addNames(clients, attendents, (userID) => own.find(({ id }) => id === userID) ?? profiles[userID]);
};
