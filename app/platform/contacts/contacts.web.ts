import type { Contacts, PhoneContact } from './types';

const person = (id: string, givenName: string, familyName: string): PhoneContact => ({
  id,
  givenName,
  familyName,
  emails: [`${givenName}.${familyName}@example.com`.toLowerCase()],
  phoneNumbers: [`+1 555 010${id}`],
});

/** Browsers have no address book to read. These few people stand in for one. */
const addressBook = [person('1', 'Rosa', 'Vale'), person('2', 'Ivor', 'Dale'), person('3', 'Nina', 'Ashby')];

export const contacts: Contacts = { getAll: async () => addressBook };
