import type { Contacts, PhoneContact } from './types';

const person = (id: string, givenName: string, familyName: string): PhoneContact => ({
  id,
  givenName,
  familyName,
  emails: [`${givenName}.${familyName}@example.com`.toLowerCase()],
  phoneNumbers: [`+1 555 010${id}`],
});

/** Browsers have no address book to read. In the sandbox these few people stand in for one. */
const addressBook = process.env.EXPO_PUBLIC_SANDBOX
  ? [person('1', 'Rosa', 'Vale'), person('2', 'Ivor', 'Dale'), person('3', 'Nina', 'Ashby')]
  : [];

export const contacts: Contacts = { isSupported: addressBook.length > 0, getAll: async () => addressBook };
