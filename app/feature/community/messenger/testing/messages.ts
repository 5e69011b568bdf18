/*
 * Builds messenger records with default values for tests, so that a test only spells out the
 * fields it depends on.
 */
import type { MessengerMessage, MessengerUser } from '@/feature/community/messenger/types';

/* Records in the server's format. */

export const user = (id: number, firstName = `User${id}`): MessengerUser => ({ id, firstName, lastName: 'Field' });

/**
 * Fields in `more` come last and replace the defaults.
 */
export const message = (messageID: number | string, more: Partial<MessengerMessage> = {}): MessengerMessage => ({
  messageID,
  sentTime: '2026-01-05 12:00:00',
  body: `Message ${messageID}`,
  sender: user(5),
  reactions: [],
  ...more,
});

/**
 * A higher `total` simulates a partly loaded thread.
 */
export const page = (ids: (number | string)[], total = ids.length) => ({
  messages: ids.map((id) => message(id)),
  total,
});
