import { toSearchable, withPlainSigns } from '@/common/search/plainSigns';
import type { RootState } from '@/core/store/state';
import { moreText, name } from '@/feature/community/messenger/messengerHelpers';
import { getSearchUserById } from '@/feature/community/messenger/selectors/search';
import type { MessengerUser } from '@/feature/community/messenger/types';

export const getSearchUsers = (state: RootState, ccUsers: readonly number[] = []) =>
  ccUsers.map((id) => getSearchUserById(id)(state)).filter((user): user is MessengerUser => user !== undefined);

/**
 * Returns the texts to highlight in the title of a search result. The title only names the first user. If another user matches,
 * the text for the other users, such as "2 more", is highlighted.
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
 * Cuts a title before and after each match. Signs that look alike, such as different quotation marks, count as the same. The
 * pieces at odd indexes are the matches.
 */
export const cutTitle = (title: string, highlights: readonly string[]) => {
  // Replace "…" with three dots first, as `withPlainSigns` does. This makes the text longer, so the positions of the matches
  // would be wrong otherwise.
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
