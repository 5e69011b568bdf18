import { strings } from '@/core/strings/strings';
import {
  type MessageAttachment,
  type MessengerUser,
  type StoredThread,
  type ThreadInfo,
  ThreadType,
} from '@/feature/community/messenger/types';

export type Named = Pick<MessengerUser, 'firstName' | 'lastName'>;

/** A private thread of several. */
export const isGroupPmThread = ({ ccUsers = [] }: StoredThread | ThreadInfo) => ccUsers.length > 1;
export const isUserGroup = ({ threadType }: StoredThread | ThreadInfo) => threadType === ThreadType.UserGroupThread;

export const name = ({ firstName = '', lastName = '' }: Named) => `${firstName} ${lastName}`.trim();
/** "2 more" */
export const moreText = (users: readonly Named[]) => `${users.length - 1} ${strings.messenger.more}`;
/** Names the first of several. */
export const createThreadTitle = (users: readonly Named[]) => {
  if (!users.length) return '';
  return users.length === 1 ? name(users[0]) : `${name(users[0])}, ${moreText(users)}`;
};
/** Names them all. */
export const buildThreadTitle = (users: readonly Named[], short = false) => {
  if (users.length !== 1) return users.flatMap(({ firstName }) => firstName || []).join(', ');
  const [{ firstName = '', lastName = '' }] = users;
  return short && lastName ? `${firstName} ${lastName[0]}.` : name(users[0]);
};

/** What stands behind the "@" for all of a thread. */
export const EVERYONE = 'everyone';
export const getMentionUserName = ({ profileName }: MessengerUser) => profileName;
/** Does the text mention somebody, be there such a person or not? */
export const stringIsMention = (text: string) => /(^|\s)@[\w.-]+(\s|$)/.test(text);

/**
 * A backspace takes a mention away as a whole. Gives the text without the mention that `text` has just lost a letter of, or
 * nothing when it has lost something else. `names` are those that can be mentioned, with the "@".
 */
export const overrideBackspaceBehaviour = (
  text: string,
  { end }: { end: number },
  names: readonly string[] = [`@${EVERYONE}`],
) => {
  // Some systems tell of the cursor only after the text, so it can still be where it was before.
  for (const cursor of [Math.min(end, text.length), end - 1]) {
    const before = text.slice(0, cursor).split(/\s/).at(-1) ?? '';
    const [after] = text.slice(cursor).split(/\s/);
    const isBroken = names.some(
      (name) => name.length === before.length + after.length + 1 && name.startsWith(before) && name.endsWith(after),
    );
    if (isBroken) return text.slice(0, cursor - before.length) + text.slice(cursor + after.length);
  }
  return undefined;
};

export const isEmptyString = (text: string) => !text.trim();

/** The server doesn't have the file yet, but there is something to show of it. */
export const isTempAttachment = ({ fileToken, localThumbFilePath }: MessageAttachment) =>
  !fileToken && Boolean(localThumbFilePath);
export const hasLocalFilePath = ({ fileToken, localFilePath }: MessageAttachment) =>
  !fileToken && Boolean(localFilePath);
