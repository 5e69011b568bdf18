import { isInherited } from '@/core/links/isInherited';
import { FOREIGN_IDS, NUMBERS, type PushRecord, REPLY_ERROR, TEXTS } from '@/feature/notifications/pushes/types';

type Data = Record<string, unknown>;

const isText = (value: unknown): value is string | number =>
  typeof value === 'number' || (typeof value === 'string' && !isInherited(value));
const isNumber = (value: unknown) => isText(value) && value !== '' && Number.isFinite(Number(value));

/** Links carry their ids as texts. What is missing, or isn't what it should be, is left out. */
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
 * What a notification is about. One that the app has shown by itself carries it openly. Anyone can write a link, which passes
 * for a push: nothing in that text makes it one of the app's own.
 */
export const readRecord = (data: Data): PushRecord => {
  if (data.local) return { ...toRecord(data), local: true };
  if (data.type === REPLY_ERROR) return toRecord(data);
  const record = toRecord(parse(data.action));
  if (!record.action) throw new Error('The notification names no action');
  return record;
};

/** A push can name the user whom it is for. One that names nobody is for whoever is signed in. */
export const isFor = (userID: number, data: Data) => {
  try {
    return (readRecord(data).userid ?? userID) === userID;
  } catch {
    return true;
  }
};

type MessageRecord = PushRecord & Required<Pick<PushRecord, 'threadID' | 'messageID'>>;

/** The message that a push tells of. */
export const readMessage = (data: Data): MessageRecord => {
  const record = readRecord(data);
  if (!record.threadID || !record.messageID) throw new Error('The notification is about no message');
  return record as MessageRecord;
};

/** Android phones leave it to the app to show messages, and send the texts with the rest. */
export const isUnshownMessage = ({ category, notification }: Data) => category === 'message' && Boolean(notification);
export const readTexts = ({ notification }: Data) => {
  const { title = '', body = '' } = parse(notification);
  return { title: String(title), body: String(body) };
};
