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
  const term = searchTerm.toLowerCase();
  const users = getSearchUsers(state, ccUsers);
  const found = users.flatMap((user, place) => (name(user).toLowerCase().includes(term) ? [place] : []));
  if (found.length > 1) return [term, moreText(users)];
  return found[0] ? [moreText(users)] : [term];
};

const asPlainText = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

/** Cuts a title where one of the texts begins or ends, in whatever case. Every second piece, from index 1 on, is one of them. */
export const cutTitle = (title: string, highlights: readonly string[]) =>
  title.split(new RegExp(`(${highlights.map(asPlainText).join('|')})`, 'gi'));
