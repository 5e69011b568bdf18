/* The phone's address book, which the app reads once its user has said so. */

const person = (id: string, firstName: string, lastName: string) => ({
  id,
  firstName,
  lastName,
  emails: [{ email: `${firstName}.${lastName}@example.com`.toLowerCase() }],
  phoneNumbers: [{ number: `+1 555 010${id}` }],
});
const people = [person('1', 'Rosa', 'Vale'), person('2', 'Ivor', 'Dale'), person('3', 'Nina', 'Ashby')];

export const addressBook = {
  getContactsAsync: async () => ({ data: people, hasNextPage: false, hasPreviousPage: false }),
};
