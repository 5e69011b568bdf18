import { useEffect, useEffectEvent } from 'react';
import { handleAppleWatchControlEvents, type WatchButtons } from '@/common/watch/controlEvents';
import { followPresses } from '@/common/watch/presses';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { WatchMessageType, type WatchStatsMessage } from '@/platform/watch/types';
import { WatchBridge } from '@/platform/watch/watch';

/** The ids of the running workouts. Events of the watch belong to the one that started last. */
const underWay: string[] = [];
const isMeant = (id: number | string) => !underWay.length || underWay.at(-1) === String(id);

/**
 * Stores the watch's measurements for the workout with this id until the workout is saved. The watch doesn't say which
 * workout it measures, so pass `null` while the workout isn't running.
 */
export const useWatchStats = (id: number | string | null, onStats?: (stats: WatchStatsMessage) => void) => {
  const reportStats = useEffectEvent((stats: WatchStatsMessage) => onStats?.(stats));
  useEffect(() => {
    if (id === null) return;
    const subscription = WatchBridge.addListener('watchEvent', ({ type, message }) => {
      if (type !== WatchMessageType.companionStat || !isMeant(id)) return;
      AppleWatchModule.setWatchStats(id, message);
      if (message) reportStats(message);
    });
    return () => subscription.remove();
  }, [id]);
};

type Watched = WatchButtons & {
  /** The id of the daily workout or the cardio entry. */
  id: number | string;
  /** False when trainers record a client's workout: their own watch must not measure it. */
  isEnabled: boolean;
  /**
   * True from the start to the end of the workout, also during pauses. Meanwhile the watch's measurements and buttons belong to
   * this workout.
   */
  isRunning: boolean;
};

/** Connects the screen of a workout to the watch: stores its measurements and handles its buttons. */
export const useWatch = ({ id, isEnabled, isRunning, ...buttons }: Watched) => {
  useEffect(() => WatchBridge.setEnable(isEnabled), [isEnabled]);
  useWatchStats(isRunning ? id : null);

  const press = useEffectEvent((type: WatchMessageType) => handleAppleWatchControlEvents({ type, ...buttons }));
  useEffect(() => {
    if (!isRunning) return;
    underWay.push(String(id));
    const stop = followPresses((type) => isMeant(id) && press(type));
    return () => {
      stop();
      underWay.splice(underWay.lastIndexOf(String(id)), 1);
    };
  }, [id, isRunning]);
};
