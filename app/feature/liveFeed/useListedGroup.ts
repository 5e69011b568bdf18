import { useState } from 'react';
import type { FeedGroup } from '@/feature/liveFeed/selectors';

/**
 * The store holds the last page alone, so who was listed before it stays on the list. More than there are in all can't be
 * right: then somebody has left the group, and it begins anew with that page.
 */
export const useListedGroup = ({ total, users }: FeedGroup): FeedGroup => {
  const [listed, setListed] = useState(users);
  const [seen, setSeen] = useState(users);
  if (seen === users) return { total, users: listed };
  const isNew = ({ id }: FeedGroup['users'][number]) => !listed.some((one) => one.id === id);
  const all = [...listed, ...users.filter(isNew)];
  const next = all.length > total ? users : all;
  setSeen(users);
  setListed(next);
  return { total, users: next };
};
