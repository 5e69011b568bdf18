import { strings } from '@/core/strings/strings';
import {
  type MessageAttachment,
  type MessengerUser,
  type StoredThread,
  type ThreadInfo,
  ThreadType,
} from '@/feature/community/messenger/types';

export type Named = Pick<MessengerUser, 'firstName' | 'lastName'>;

/** True for a private thread with several other users. */
export const isGroupPmThread = ({ ccUsers = [] }: StoredThread | ThreadInfo) => ccUsers.length > 1;
export const isUserGroup = ({ threadType }: StoredThread | ThreadInfo) => threadType === ThreadType.UserGroupThread;

export const name = ({ firstName = '', lastName = '' }: Named) => `${firstName} ${lastName}`.trim();
/** Returns a text such as "2 more". */
export const moreText = (users: readonly Named[]) => `${users.length - 1} ${strings.messenger.more}`;
/** Returns a title with the name of the first user and the number of the others. */
export const createThreadTitle = (users: readonly Named[]) => {
  if (!users.length) return '';
  return users.length === 1 ? name(users[0]) : `${name(users[0])}, ${moreText(users)}`;
};
/** Returns a title with the names of all users. */
export const buildThreadTitle = (users: readonly Named[], short = false) => {
  if (users.length !== 1) return users.flatMap(({ firstName }) => firstName || []).join(', ');
  const [{ firstName = '', lastName = '' }] = users;
  return short && lastName ? `${firstName} ${lastName[0]}.` : name(users[0]);
};

/** The name that mentions everybody in a thread. */
export const EVERYONE = 'everyone';
export const getMentionUserName = ({ profileName }: MessengerUser) => profileName;
/** True if the text contains a mention, also if no user has this name. */
export const stringIsMention = (text: string) => /(^|\s)@[\w.-]+(\s|$)/.test(text);

/**
 * Lets a backspace delete a whole mention. `text` is the text after the backspace, and `names` are the possible mentions with
 * their "@". If a mention has just lost a letter, returns the text without this mention, otherwise `undefined`.
 */
export const overrideBackspaceBehaviour = (
  text: string,
  { end }: { end: number },
  names: readonly string[] = [`@${EVERYONE}`],
) => {
  // Some systems report the changed text first and the new cursor position later. So try both positions.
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

/** True if the server doesn't have the file yet, but there is a local preview. */
export const isTempAttachment = ({ fileToken, localThumbFilePath }: MessageAttachment) =>
  !fileToken && Boolean(localThumbFilePath);
export const hasLocalFilePath = ({ fileToken, localFilePath }: MessageAttachment) =>
  !fileToken && Boolean(localFilePath);
