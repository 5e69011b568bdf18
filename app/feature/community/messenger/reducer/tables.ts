import { original } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import type { StoredThread, ThreadInfo } from '@/feature/community/messenger/types';

/*
 * Each record is stored once, in a table by its id. Unchanged records keep their identity, so that only the changed ones render
 * again.
 */

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Merges `next` into `stored`. Missing fields keep their value. Lists are replaced completely, so that users who have left a
 * thread don't stay in it.
 */
export const merge = <Value>(stored: Value | undefined, next: Value): Value => {
  if (next === undefined || next === null) return stored ?? next;
  if (!isRecord(stored) || !isRecord(next)) return isEqual(stored, next) ? (stored as Value) : next;
  const changed = Object.entries(next).flatMap(([field, value]) => {
    const merged = merge(stored[field], value);
    return merged === stored[field] ? [] : [[field, merged]];
  });
  return changed.length ? { ...stored, ...Object.fromEntries(changed) } : stored;
};

type Table<Entry> = Record<number | string, Entry>;

/** Reads the record from the original state. Reading it from the reducer's draft would be slow. */
const storedIn = <Entry>(table: Table<Entry>, id: number | string) =>
  (original(table as object) as Table<Entry> | undefined)?.[id];

/** Merges a record into one of the reducer's tables. */
export const put = <Entry>(table: Table<Entry>, id: number | string, record: NoInfer<Entry>) => {
  const stored = storedIn(table, id);
  const merged = merge(stored, record);
  if (merged !== stored) table[id] = merged;
};

/** Replaces the stored record. */
export const replace = <Entry>(table: Table<Entry>, id: number | string, record: NoInfer<Entry>) => {
  if (!isEqual(storedIn(table, id), record)) table[id] = record;
};

/** Stores threads and, separately, their users. Returns the ids of the threads. */
export const putThreads = (
  tables: { threads: Record<number, StoredThread>; user: Record<number, NonNullable<ThreadInfo['ccUsers']>[number]> },
  threads: readonly ThreadInfo[] = [],
) => {
  for (const { ccUsers, ...thread } of threads) {
    put(tables.threads, thread.threadID, { ...thread, ccUsers: ccUsers?.map(({ id }) => id) });
    for (const user of ccUsers ?? []) put(tables.user, user.id, user);
  }
  return threads.map(({ threadID }) => threadID);
};
