import type { PhoneContact } from './types';

const person = (id: string, givenName: string, familyName: string): PhoneContact => ({
  id,
  givenName,
  familyName,
  emails: [`${givenName}.${familyName}@example.com`.toLowerCase()],
  phoneNumbers: [`+1 555 010${id}`],
});

/** Sample people for the sandbox, in place of a phone's address book. */
export const standIns = [person('1', 'Rosa', 'Vale'), person('2', 'Ivor', 'Dale'), person('3', 'Nina', 'Ashby')];
