import { toSearchable } from '@/common/search/plainSigns';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';

/** Finds people by name. Each word of the search must be the beginning of a word in the name. */
export const findByName = <Found extends Pick<UserProfile, 'firstName' | 'lastName'>>(
  people: readonly Found[],
  search: string,
) => {
  const words = toSearchable(search).trim().split(/\s+/);
  return people.filter((person) => {
    const name = toSearchable(` ${User.userName(person)}`);
    return words.every((word) => name.includes(` ${word}`));
  });
};
