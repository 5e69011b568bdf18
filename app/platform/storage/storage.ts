import AsyncStorage from '@react-native-async-storage/async-storage';
import { appState } from '@/platform/appState/appState';
import { untilInFront } from '@/platform/appState/untilInFront';
import { system } from '@/platform/system/system';
import { gate } from './gate';

/**
 * Android's database can't read a row of more than 2 MB back, so there a long text is kept in pieces beside a row that
 * counts them. Elsewhere it stays whole: several rows aren't written in one there, and a kill could mix old and new pieces.
 */
const PIECE = 500_000;
const COUNT = '@pieces:';

const split = (text: string) => {
  const pieces: string[] = [];
  for (let start = 0; start < text.length; ) {
    // A character of two code units must not be torn apart: half of one can't be stored.
    const isTorn = /[\uD800-\uDBFF]/.test(text.charAt(start + PIECE - 1));
    const end = start + PIECE - (isTorn ? 1 : 0);
    pieces.push(text.slice(start, end));
    start = end;
  }
  return pieces;
};

const pieceNames = (key: string, count: number) => Array.from({ length: count }, (_, index) => `${key}@piece:${index}`);
const countIn = (text: string | null) => (text?.startsWith(COUNT) ? Number(text.slice(COUNT.length)) : 0);
/**
 * What the last call for a text has found or left there, once it has ended. A save that looked again would read as much as it
 * writes. While that call is under way, the next save does read, which keeps it from overtaking.
 */
const lastCalls = new Map<string, { count?: number }>();
const begin = (...keys: string[]) => {
  const call: { count?: number } = {};
  for (const key of keys) lastCalls.set(key, call);
  return call;
};

/** An iPhone names an entry that is damaged, and says from then on that there is none. */
const isDamaged = (key: string) => (error: unknown) => Object(error).key === key;

/**
 * What is asked for at one moment, as at each start, is read in one call. It fails as a whole, so each is then read by itself:
 * one that can't be read costs none of the others.
 */
const readNow = (key: string) => {
  let damage: Error | null | undefined;
  const note = (errors?: readonly (Error | null)[] | null) => {
    damage = errors?.find(isDamaged(key));
  };
  return AsyncStorage.multiGet([key], note).then(
    ([[, text]]) => text,
    () => (damage ? Promise.reject(damage) : AsyncStorage.getItem(key)),
  );
};

/**
 * A push can start the app on an iPhone that nobody has unlocked since it was switched on. Nothing can be read there until
 * then, and who is signed in must not pass for nobody.
 */
const read = (key: string) =>
  readNow(key).catch(async (error) => {
    if (!system.isIOS || appState.current !== 'background' || isDamaged(key)(error)) throw error;
    await untilInFront();
    return readNow(key);
  });

/** Texts by key, kept on the device until they are removed. Anything here can fail, and says so. */
export const storage = {
  get: (key: string): Promise<string | null> =>
    gate.pass(async () => {
      const call = begin(key);
      const text = await read(key);
      const count = countIn(text);
      call.count = count;
      if (!count) return text;
      const pieces = await AsyncStorage.multiGet(pieceNames(key, count));
      return pieces.map(([, piece]) => piece).join('');
    }),

  set: (key: string, text: string): Promise<void> =>
    gate.pass(async () => {
      const known = lastCalls.get(key)?.count;
      const call = begin(key);
      const before = known ?? countIn(await read(key));
      const pieces = system.isAndroid && text.length > PIECE ? split(text) : [];
      const count = pieces.length;
      const names = pieceNames(key, count);
      // One call is one transaction: a kill in the middle leaves the old text.
      await AsyncStorage.multiSet([
        ...pieces.map((piece, index): [string, string] => [names[index], piece]),
        [key, count ? COUNT + count : text],
      ]);
      call.count = count;
      if (before > count) await AsyncStorage.multiRemove(pieceNames(key, before).slice(count));
    }),

  remove: (...keys: string[]): Promise<void> =>
    gate.pass(async () => {
      begin(...keys);
      const counts = await AsyncStorage.multiGet(keys);
      await AsyncStorage.multiRemove(counts.flatMap(([key, text]) => [key, ...pieceNames(key, countIn(text))]));
    }),

  keys: (): Promise<string[]> =>
    gate.pass(async () => (await AsyncStorage.getAllKeys()).filter((key) => !key.includes('@piece:'))),
};
