import { useState } from 'react';
import type { FeedGroup } from '@/feature/training/liveFeed/selectors';

const idsOf = ({ users }: FeedGroup) => users.map(({ id }) => id).join();

/**
 * The store holds the last page alone, so who was listed before it stays on the list when more were asked for. Any other page
 * is the first one anew: somebody may have come to the workout's end, and have left the group.
 */
export const useListedGroup = (page: FeedGroup) => {
  const [listed, setListed] = useState(page.users);
  const [seen, setSeen] = useState(() => idsOf(page));
  const [isAdding, setAdding] = useState(false);
  const ids = idsOf(page);
  if (ids !== seen) {
    const isNew = ({ id }: FeedGroup['users'][number]) => !listed.some((one) => one.id === id);
    setSeen(ids);
    setAdding(false);
    setListed(isAdding ? [...listed, ...page.users.filter(isNew)] : page.users);
  }
  return {
    total: page.total,
    users: listed,
    /** To be called before the next page is asked for. */
    keepListed: () => setAdding(true),
  };
};

export type ListedGroup = ReturnType<typeof useListedGroup>;
