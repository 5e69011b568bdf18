import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { getAttendeeKey } from '@/feature/schedule/appointments/rules';
import type { Client } from '@/feature/schedule/appointments/screens/editor/form';
import type { AppointmentAttendee } from '@/feature/schedule/appointments/types';

/**
 * Adds names and pictures to these clients. Takes them from the appointment, the trainer's client list or the loaded profiles.
 */
export const useClients = (clients: Client[], attendents: AppointmentAttendee[] = []): AppointmentAttendee[] => {
  const own = useAppSelector(User.clients);
  const profiles = useAppSelector(User.profiles);
  return clients.map((client) => {
    const known = attendents.find((one) => getAttendeeKey(one) === getAttendeeKey(client));
    const { userID } = client;
    if (known || userID === undefined) return { ...client, ...known };
    const { firstName, lastName, profileIconUrl } = own.find(({ id }) => id === userID) ?? profiles[userID] ?? {};
    return { userID, firstName, lastName, profileIconUrl: profileIconUrl ?? undefined };
  });
};
