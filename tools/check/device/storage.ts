import { host, isIOS } from './host';

/* Where the app keeps texts and secrets. Each refuses what the system's own code refuses. */

const { texts, secrets } = host.kept;

type Tell = (errors: { message: string }[] | null, values?: unknown) => void;
const answer = (tell: Tell, find: () => unknown) =>
  host.setTimeout(() => {
    try {
      tell(null, find());
    } catch (error) {
      tell([{ message: (error as Error).message }]);
    }
  });

/** Android's database doesn't give a longer row back. */
const ROW = 2 * 1024 * 1024;

const read = (key: string) => {
  const text = texts.get(key) ?? null;
  if (!isIOS && text && host.toBytes(text, 'utf8').length > ROW)
    throw new Error('Row too big to fit into CursorWindow');
  return [key, text];
};
const write = (pairs: [string, string][]) => {
  if (pairs.flat().some((text) => typeof text !== 'string')) throw new Error('Invalid Value');
  // Half a character gets lost on the way.
  for (const [key, text] of pairs) texts.set(key, host.toText(host.toBytes(text, 'utf8'), 'utf8'));
};

export const textStore = {
  getAllKeys: (tell: Tell) => answer(tell, () => [...texts.keys()]),
  multiGet: (keys: string[], tell: Tell) => answer(tell, () => keys.map(read)),
  multiRemove: (keys: string[], tell: Tell) => answer(tell, () => void keys.map((key) => texts.delete(key))),
  multiSet: (pairs: [string, string][], tell: Tell) => answer(tell, () => write(pairs)),
};

export const takeText = (value: unknown) => {
  if (typeof value !== 'string') throw new TypeError(`Cannot convert ${typeof value} to a text`);
  return value;
};
const accessible = {
  AFTER_FIRST_UNLOCK: 0,
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 1,
  ALWAYS: 2,
  WHEN_PASSCODE_SET_THIS_DEVICE_ONLY: 3,
  ALWAYS_THIS_DEVICE_ONLY: 4,
  WHEN_UNLOCKED: 5,
  WHEN_UNLOCKED_THIS_DEVICE_ONLY: 6,
};
export const secretStore = {
  // Android doesn't know when a secret may be read.
  ...(isIOS && accessible),
  getValueWithKeyAsync: async (key: string, _options: object) => secrets.get(takeText(key)) ?? null,
  setValueWithKeyAsync: async (value: string, key: string, _options: object) =>
    void secrets.set(takeText(key), takeText(value)),
  deleteValueWithKeyAsync: async (key: string, _options: object) => void secrets.delete(takeText(key)),
};
