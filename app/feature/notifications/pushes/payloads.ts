import { isInherited } from '@/core/links/isInherited';
import { FOREIGN_IDS, NUMBERS, type PushRecord, REPLY_ERROR, TEXTS } from '@/feature/notifications/pushes/types';

type Data = Record<string, unknown>;

const isText = (value: unknown): value is string | number =>
  typeof value === 'number' || (typeof value === 'string' && !isInherited(value));
const isNumber = (value: unknown) => isText(value) && value !== '' && Number.isFinite(Number(value));

/** Returns the known fields that have valid values. Converts ids into numbers, because links contain them as text. */
export const toRecord = (fields: Data): PushRecord => {
  const record: Data = {};
  for (const name of NUMBERS) if (isNumber(fields[name])) record[name] = Number(fields[name]);
  for (const name of TEXTS) if (isText(fields[name])) record[name] = String(fields[name]);
  for (const name of FOREIGN_IDS) if (isText(fields[name])) record[name] = fields[name];
  return record;
};

const parse = (text: unknown): Data => {
  const fields: unknown = JSON.parse(String(text));
  if (!fields || typeof fields !== 'object') throw new Error('The notification says nothing');
  return fields as Data;
};

/**
 * Returns the details of a notification. A push contains them as a JSON text. `local` marks the phone's own
 * notifications. It is never read from the JSON text, because anyone can write a link with such a text.
 */
export const readRecord = (data: Data): PushRecord => {
  if (data.local) return { ...toRecord(data), local: true };
  if (data.type === REPLY_ERROR) return toRecord(data);
  const record = toRecord(parse(data.action));
  if (!record.action) throw new Error('The notification names no action');
  return record;
};

/** True if the push is for this user. A push without a user id is for the current user. */
export const isFor = (userID: number, data: Data) => {
  try {
    return (readRecord(data).userid ?? userID) === userID;
  } catch {
    return true;
  }
};

type MessageRecord = PushRecord & Required<Pick<PushRecord, 'threadID' | 'messageID'>>;

/** Returns the details of a push about a message. Throws if it isn't about one. */
export const readMessage = (data: Data): MessageRecord => {
  const record = readRecord(data);
  if (!record.threadID || !record.messageID) throw new Error('The notification is about no message');
  return record as MessageRecord;
};

/**
 * True if the app has to show a push about a message itself. This is the case on Android, because the phone doesn't
 * show these pushes.
 */
export const isUnshownMessage = ({ category, notification }: Data) => category === 'message' && Boolean(notification);
export const readTexts = ({ notification }: Data) => {
  const { title = '', body = '' } = parse(notification);
  return { title: String(title), body: String(body) };
};
