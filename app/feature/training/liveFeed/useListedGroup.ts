import { useState } from 'react';
import type { FeedGroup } from '@/feature/training/liveFeed/selectors';

const idsOf = ({ users }: FeedGroup) => users.map(({ id }) => id).join();

/**
 * Returns the users of all pages that were loaded so far, because the store contains only the last page. Call
 * `keepListed` before loading the next page. Otherwise the new page counts as a reload and replaces the list.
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
    /** Keeps the users of the loaded pages. Call this before loading the next page. */
    keepListed: () => setAdding(true),
  };
};

export type ListedGroup = ReturnType<typeof useListedGroup>;
