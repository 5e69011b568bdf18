import AsyncStorage from '@react-native-async-storage/async-storage';
import { appState } from '@/platform/appState/appState';
import { untilInFront } from '@/platform/appState/untilInFront';
import { system } from '@/platform/system/system';
import { gate } from './gate';

/**
 * The maximum length of a stored text on Android, whose database can't read rows of more than 2 MB. A longer text is split into
 * several rows, and the main row contains their number. Other systems store the text in one row: they can't write several rows
 * in one transaction, and if the app was killed meanwhile, old and new pieces could mix.
 */
const PIECE = 500_000;
const COUNT = '@pieces:';

const split = (text: string) => {
  const pieces: string[] = [];
  for (let start = 0; start < text.length; ) {
    // Don't split a character that has two code units, because half a character can't be stored.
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
 * The last read or write of each key. `count` is the number of pieces in which the text is stored, and the next save needs it.
 * It is missing until the call has ended. A save that begins earlier reads the number from the storage, and thereby waits for
 * that call.
 */
const lastCalls = new Map<string, { count?: number }>();
const begin = (...keys: string[]) => {
  const call: { count?: number } = {};
  for (const key of keys) lastCalls.set(key, call);
  return call;
};

/** True for the error with which an iPhone reports a damaged entry. Later reads of that entry return nothing. */
const isDamaged = (key: string) => (error: unknown) => Object(error).key === key;

/**
 * Reads one text. Simultaneous reads, for example at each start, share one call. If that call fails, each text is read
 * separately, so that a damaged one doesn't affect the others.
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
 * Reads a text, and waits if the iPhone hasn't been unlocked since it was switched on. A push notification can start the app
 * then, but nothing can be read yet. Without the wait, the user would seem to be signed out.
 */
const read = (key: string) =>
  readNow(key).catch(async (error) => {
    if (!system.isIOS || appState.current !== 'background' || isDamaged(key)(error)) throw error;
    await untilInFront();
    return readNow(key);
  });

/** Stores texts by key until they are removed. All calls reject if they fail. */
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
      // One call is one transaction, so the old text stays if the app is killed meanwhile.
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
