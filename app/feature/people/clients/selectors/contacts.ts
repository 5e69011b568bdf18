import { toSearchable } from '@/common/search/plainSigns';
import type { PhoneContact } from '@/platform/contacts/types';

export const nameOf = ({ givenName, familyName }: PhoneContact) => [givenName, familyName].filter(Boolean).join(' ');

const digitsOf = (text: string) => text.replace(/\D/g, '');

/**
 * Returns the contacts with all words of the search in their name, email or phone number. Spaces and symbols in a number don't
 * matter.
 */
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
