import { strings } from '@/core/strings/strings';
import {
  type MessageAttachment,
  type MessengerUser,
  type StoredThread,
  type ThreadInfo,
  ThreadType,
} from '@/feature/messenger/types';

type Named = Pick<MessengerUser, 'firstName' | 'lastName'>;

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

export const getMentionUserName = ({ profileName }: MessengerUser) => profileName;
/** Does the text mention somebody, be there such a person or not? */
export const stringIsMention = (text: string) => /(^|\s)@[\w.-]+(\s|$)/.test(text);
export const isEmptyString = (text: string) => !text.trim();

/** The server doesn't have the file yet, but there is something to show of it. */
export const isTempAttachment = ({ fileToken, localThumbFilePath }: MessageAttachment) =>
  !fileToken && Boolean(localThumbFilePath);
export const hasLocalFilePath = ({ fileToken, localFilePath }: MessageAttachment) =>
  !fileToken && Boolean(localFilePath);
