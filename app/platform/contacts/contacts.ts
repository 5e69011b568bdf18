import { Fields, getContactsAsync } from 'expo-contacts/legacy';
import type { Contacts } from './types';

const present = (values: (string | undefined)[] = []) => values.filter((value) => value !== undefined);

export const contacts: Contacts = {
  isSupported: true,
  async getAll() {
    const fields = [Fields.FirstName, Fields.LastName, Fields.Emails, Fields.PhoneNumbers];
    const { data } = await getContactsAsync({ fields });
    return data.map(({ id, firstName, lastName, emails, phoneNumbers }) => ({
      id,
      givenName: firstName,
      familyName: lastName,
      emails: present(emails?.map(({ email }) => email)),
      phoneNumbers: present(phoneNumbers?.map(({ number }) => number)),
    }));
  },
};
