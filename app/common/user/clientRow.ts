import type { ClientListUser } from '@/common/user/types';

/**
 * Returns the fields of a client that are persisted. Leaves out all others, because the server may send each client's
 * whole record, and the list can be long.
 */
export const toStoredRow = (client: ClientListUser): ClientListUser => {
  const { id, firstName, lastName, profileIconUrl, email, phone, role, status, trainerID, locationID } = client;
  return { id, firstName, lastName, profileIconUrl, email, phone, role, status, trainerID, locationID };
};
