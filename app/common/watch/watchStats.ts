import type { WatchedStats } from '@/common/watch/types';
import { crashLogger } from '@/core/errors/crashLogger';
import { storage } from '@/platform/storage/storage';
import type { WatchStatsMessage } from '@/platform/watch/types';

const KEY = '@QMpersisted:appleWatchStats';
/** In milliseconds. The watch sends measurements every few seconds. Writing each one would be too much work for the phone. */
const PAUSE = 5000;

let stats: Record<number | string, WatchStatsMessage> = {};
let writtenAt = 0;
let timesCleared = 0;

const ignore = () => undefined;
const measured = (value?: number | null) => (Number.isFinite(value) ? (value as number) : null);

/**
 * Runs all changes of the storage in order. Otherwise a write that started earlier could finish after `clearStats`, and
 * store the deleted measurements again.
 */
let turn: Promise<unknown> = Promise.resolve();
const inTurn = (change: () => Promise<unknown>, onFailure: () => void = ignore) => {
  turn = turn.then(change).catch(onFailure);
};

const write = () => {
  const now = Date.now();
  if (Math.abs(now - writtenAt) < PAUSE) return;
  writtenAt = now;
  const text = JSON.stringify(stats);
  inTurn(
    () => storage.set(KEY, text),
    () => {
      writtenAt = 0;
    },
  );
};

/**
 * The latest measurements of the watch for each workout and cardio entry, by id. They are kept until the workout is saved, also
 * if the app is killed before that.
 */
export const AppleWatchModule = {
  /** The measurements as a workout stores them. */
  getStatsData(message: WatchStatsMessage): WatchedStats {
    const activeCalories = measured(message.activeCalories) ?? 0;
    return {
      avgHeartRate: measured(message.bpmAvg),
      maxHeartRate: measured(message.bpmMax),
      activeCalories,
      calories: activeCalories + (measured(message.basalCalories) ?? 0),
    };
  },
  getWatchStats: (id: number | string): WatchStatsMessage | undefined => stats[id],
  /** Stores the watch's latest measurements of a workout. Without a message, deletes the stored ones. */
  setWatchStats(id: number | string, message?: WatchStatsMessage | null) {
    const { [id]: _last, ...others } = stats;
    stats = message ? { ...others, [id]: message } : others;
    if (!message) writtenAt = 0;
    write();
  },
  clearStats() {
    stats = {};
    timesCleared += 1;
    inTurn(() => storage.remove(KEY));
  },
  /** Restores the stored measurements after a restart. */
  async load() {
    const before = timesCleared;
    const text = await storage.get(KEY).catch(ignore);
    if (!text || timesCleared !== before) return;
    try {
      stats = { ...JSON.parse(text), ...stats };
    } catch (error) {
      crashLogger.log('Error parsing apple watch stats');
      crashLogger.recordError(error);
    }
  },
};

declare module '@/core/store/state' {
  interface Services {
    AppleWatchModule: typeof AppleWatchModule;
  }
}
