import type { WatchedStats } from '@/common/watch/types';
import { crashLogger } from '@/core/errors/crashLogger';
import { storage } from '@/platform/storage/storage';
import type { WatchStatsMessage } from '@/platform/watch/types';

const KEY = '@QMpersisted:appleWatchStats';
/** The watch reports every few seconds, and writing each time would keep the phone busy. */
const PAUSE = 5000;

let stats: Record<number | string, WatchStatsMessage> = {};
let writtenAt = 0;
let timesCleared = 0;

const ignore = () => undefined;
const measured = (value?: number | null) => (Number.isFinite(value) ? (value as number) : null);

/** What is cleared mustn't be written behind it. */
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
 * What the watch has measured last of each workout and cardio entry, by its id. It is needed when the workout is saved,
 * also when the app was killed in between, and forgotten then.
 */
export const AppleWatchModule = {
  /** As a workout keeps it. */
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
  /** Without a message what was kept of the workout is gone, and doesn't come back with the app. */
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
  /** Brings back what was kept when the app was killed. */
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
