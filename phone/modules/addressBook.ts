import { standIns } from '@/platform/contacts/standIns';

/* The phone's address book with sample people, for which the app needs permission. */

const people = standIns.map(({ id, givenName, familyName, emails, phoneNumbers }) => ({
  id,
  firstName: givenName,
  lastName: familyName,
  emails: emails.map((email) => ({ email })),
  phoneNumbers: phoneNumbers.map((number) => ({ number })),
}));

export const addressBook = {
  getContactsAsync: async () => ({ data: people, hasNextPage: false, hasPreviousPage: false }),
};
