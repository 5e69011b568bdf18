import { toSearchable, withPlainSigns } from '@/common/search/plainSigns';
import type { RootState } from '@/core/store/state';
import { moreText, name } from '@/feature/community/messenger/messengerHelpers';
import { getSearchUserById } from '@/feature/community/messenger/selectors/search';
import type { MessengerUser } from '@/feature/community/messenger/types';

export const getSearchUsers = (state: RootState, ccUsers: readonly number[] = []) =>
  ccUsers.map((id) => getSearchUserById(id)(state)).filter((user): user is MessengerUser => user !== undefined);

/**
 * What stands out in the title of a thread that was found. A title names only the first of several users: "2 more" stands
 * out for the others.
 */
export const getHighlights = (state: RootState, searchTerm: string, ccUsers?: readonly number[]) => {
  const term = toSearchable(searchTerm);
  const users = getSearchUsers(state, ccUsers);
  const found = users.flatMap((user, place) => (toSearchable(name(user)).includes(term) ? [place] : []));
  if (found.length > 1) return [term, moreText(users)];
  return found[0] ? [moreText(users)] : [term];
};

const asPlainText = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

/**
 * Cuts a title where one of the texts begins or ends, however both are typed. Every second piece, from index 1 on, is one of
 * them.
 */
export const cutTitle = (title: string, highlights: readonly string[]) => {
  // The other plain signs are as long as what they stand for.
  const shown = title.replaceAll('…', '...');
  const wanted = highlights.map((text) => asPlainText(withPlainSigns(text)));
  let start = 0;
  return withPlainSigns(shown)
    .split(new RegExp(`(${wanted.join('|')})`, 'gi'))
    .map(({ length }) => {
      start += length;
      return shown.slice(start - length, start);
    });
};
