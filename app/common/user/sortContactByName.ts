/**
 * Orders app users or phone contacts by name, ignoring case; `areUsers` decides which pair of name
 * fields is read.
 */
type User = { firstName?: string; lastName?: string };
type PhoneContact = { givenName?: string; familyName?: string };

/**
 * A missing name counts as '', so it comes before any other.
 */
const compare = (one = '', other = '') => {
  const [first, second] = [one.toLowerCase(), other.toLowerCase()];
  return first === second ? 0 : first < second ? -1 : 1;
};

/** Sorts the given array in place by first name, then by last name. */
export function sortContactByName<Contact extends User>(list: Contact[], areUsers: true): Contact[];
export function sortContactByName<Contact extends PhoneContact>(list: Contact[], areUsers: false): Contact[];
export function sortContactByName(list: (User & PhoneContact)[], areUsers: boolean) {
  const [first, last] = areUsers ? (['firstName', 'lastName'] as const) : (['givenName', 'familyName'] as const);
  // Equal first names give 0, which is falsy, so "ann Lee" and "Ann Kay" are ordered by last name.
  return list.sort((one, other) => compare(one[first], other[first]) || compare(one[last], other[last]));
}
