import type { ClientListUser } from '@/common/user/types';

/** What is kept on the phone of a list's row. The server may send a client's whole record with it, and a list can be long. */
export const toStoredRow = (client: ClientListUser): ClientListUser => {
  const { id, firstName, lastName, profileIconUrl, email, phone, role, status, trainerID, locationID } = client;
  return { id, firstName, lastName, profileIconUrl, email, phone, role, status, trainerID, locationID };
};
