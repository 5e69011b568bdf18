import { toSearchable } from '@/common/search/plainSigns';
import type { PhoneContact } from '@/platform/contacts/types';

export const nameOf = ({ givenName, familyName }: PhoneContact) => [givenName, familyName].filter(Boolean).join(' ');

const digitsOf = (text: string) => text.replace(/\D/g, '');

/** Those with all the words of the search in their name, e-mail or phone number, however the number is written. */
export const findContacts = (contacts: PhoneContact[], search: string) => {
  const words = toSearchable(search).split(/\s+/).filter(Boolean);
  const digits = /^[\d\s()+./-]+$/.test(search) && digitsOf(search);
  return contacts.filter((contact) => {
    const { emails, phoneNumbers } = contact;
    const name = nameOf(contact);
    if (!name && !emails.length && !phoneNumbers.length) return false;
    if (digits) return phoneNumbers.some((number) => digitsOf(number).includes(digits));
    const text = toSearchable([name, ...emails].join(' '));
    return words.every((word) => text.includes(word));
  });
};
