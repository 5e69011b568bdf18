import type { MessageId } from '@/feature/community/messenger/types';

/** True if the app created this id, because the server doesn't have the message yet. */
export const isLocalId = (id: MessageId): id is string => typeof id === 'string';

/** Returns each id only once, at its first position. Ids may be repeated if a message arrived while a page was loading. */
export const once = <Id>(ids: readonly Id[]): readonly Id[] => {
  const known = new Set(ids);
  return known.size === ids.length ? ids : [...known];
};

/** Returns how many messages from the server are loaded. The next page begins there. */
export const countSent = (ids: readonly MessageId[] = []) => once(ids).filter((id) => !isLocalId(id)).length;
