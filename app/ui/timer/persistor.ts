import { crashLogger } from '@/core/errors/crashLogger';
import { storage } from '@/platform/storage/storage';
import type { TimerRecord } from '@/ui/timer/types';

/** The minimum time between two writes of a running timer, in milliseconds. */
const WINDOW = 5000;

type Job = () => Promise<void>;

/**
 * Stores timers on the device, each under `baseKey` and its name. Errors are ignored, because the next change is written again.
 */
export const createPersistor = (baseKey: string) => {
  const compositeKey = (name = '') => (name ? `${baseKey}:${name}` : baseKey);
  /** The next write or deletion for each key. A newer one replaces an older one that is still waiting. */
  const jobs = new Map<string, Job>();
  /**
   * The keys that were written less than `WINDOW` milliseconds ago. If the timer changes during this time, its new state is
   * kept in `record` and written at the end.
   */
  const windows = new Map<string, { closing: ReturnType<typeof setTimeout>; record?: TimerRecord }>();
  let lastJob = Promise.resolve();

  /**
   * Runs all writes and deletions one after the other. At the same time they could overwrite each other, because the storage
   * reads before it writes.
   */
  const plan = (key: string, job: Job) => {
    jobs.set(key, job);
    lastJob = lastJob
      .then(async () => {
        if (jobs.get(key) !== job) return;
        jobs.delete(key);
        await job();
      })
      .catch(() => undefined);
  };
  const write = (key: string, record: TimerRecord) => plan(key, () => storage.set(key, JSON.stringify(record)));

  const dropWaiting = (key: string) => {
    clearTimeout(windows.get(key)?.closing);
    windows.delete(key);
  };
  const writeAndWait = (key: string, record: TimerRecord) => {
    write(key, record);
    const closing = setTimeout(() => {
      const last = windows.get(key)?.record;
      windows.delete(key);
      if (last) writeAndWait(key, last);
    }, WINDOW);
    windows.set(key, { closing });
  };

  return {
    set(record: TimerRecord, name?: string) {
      const key = compositeKey(name);
      const open = windows.get(key);
      if (open) open.record = record;
      else writeAndWait(key, record);
    },
    setImmediate(record: TimerRecord, name?: string) {
      const key = compositeKey(name);
      dropWaiting(key);
      write(key, record);
    },
    /**
     * Cancels a delayed write, because the component that shows the timer was closed. The last written record is enough to
     * continue the timer later.
     */
    leave: (name?: string) => dropWaiting(compositeKey(name)),
    clear(name?: string) {
      const key = compositeKey(name);
      dropWaiting(key);
      plan(key, () => storage.remove(key));
    },
    async read(name?: string): Promise<TimerRecord | undefined> {
      await lastJob;
      const text = await storage.get(compositeKey(name)).catch(() => null);
      if (!text) return undefined;
      try {
        return JSON.parse(text);
      } catch (error) {
        crashLogger.log(`Error parsing ${baseKey} in timerWrap`);
        crashLogger.recordError(error);
        return undefined;
      }
    },
  };
};

export const timerPersistor = createPersistor('@QMpersisted:timer');
