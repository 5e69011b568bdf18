import type { MessageId } from '@/feature/community/messenger/types';

/** Is it the app's own id of a message that the server doesn't have yet? */
export const isLocalId = (id: MessageId): id is string => typeof id === 'string';

/** Each id once, at its first place: a page that was loaded while a message came in can repeat some. */
export const once = <Id>(ids: readonly Id[]): readonly Id[] => {
  const known = new Set(ids);
  return known.size === ids.length ? ids : [...known];
};

/** How many of the server's messages are there, which is where the next page begins. */
export const countSent = (ids: readonly MessageId[] = []) => once(ids).filter((id) => !isLocalId(id)).length;
