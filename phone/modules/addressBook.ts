import { ask } from './alerts';

/* The phone's address book, which the app reads once its user has said so. */

const person = (id: string, firstName: string, lastName: string) => ({
  id,
  firstName,
  lastName,
  emails: [{ email: `${firstName}.${lastName}@example.com`.toLowerCase() }],
  phoneNumbers: [{ number: `+1 555 010${id}` }],
});
const people = [person('1', 'Rosa', 'Vale'), person('2', 'Ivor', 'Dale'), person('3', 'Nina', 'Ashby')];

let status = 'undetermined';
const permission = () => ({
  status,
  granted: status === 'granted',
  canAskAgain: status === 'undetermined',
  expires: 'never',
});
export const addressBook = {
  getPermissionsAsync: async () => permission(),
  requestPermissionsAsync: () =>
    new Promise((resolve) => {
      if (status !== 'undetermined') return resolve(permission());
      const answer = (text: string, given: string) => ({
        text,
        press: () => {
          status = given;
          resolve(permission());
        },
      });
      ask('Quillmoor would like to access your contacts', undefined, [
        answer('Don’t allow', 'denied'),
        answer('Allow', 'granted'),
      ]);
    }),
  getContactsAsync: async () => ({ data: people, hasNextPage: false, hasPreviousPage: false }),
};
