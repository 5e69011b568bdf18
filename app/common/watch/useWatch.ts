import { useEffect, useEffectEvent } from 'react';
import { handleAppleWatchControlEvents, type WatchButtons } from '@/common/watch/controlEvents';
import { followPresses } from '@/common/watch/presses';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { WatchMessageType, type WatchStatsMessage } from '@/platform/watch/types';
import { WatchBridge } from '@/platform/watch/watch';

/** The workouts that are under way, by their ids. The watch means the one that was begun last. */
const underWay: string[] = [];
const isMeant = (id: number | string) => !underWay.length || underWay.at(-1) === String(id);

/**
 * Keeps what the watch measures for when the workout is saved. The watch doesn't say which workout it means, so only the
 * one that is being done may listen: with `null` nobody does.
 */
export const useWatchStats = (id: number | string | null, onStats?: (stats: WatchStatsMessage) => void) => {
  const tell = useEffectEvent((stats: WatchStatsMessage) => onStats?.(stats));
  useEffect(() => {
    if (id === null) return;
    const subscription = WatchBridge.addListener('watchEvent', ({ type, message }) => {
      if (type !== WatchMessageType.companionStat || !isMeant(id)) return;
      AppleWatchModule.setWatchStats(id, message);
      if (message) tell(message);
    });
    return () => subscription.remove();
  }, [id]);
};

type Watched = WatchButtons & {
  /** Of the daily workout or the cardio entry. */
  id: number | string;
  /** Trainers write down what others do, and their own watch has no part in it. */
  isEnabled: boolean;
  /** From the start to the end of the workout, pauses included. Meanwhile the watch's figures and buttons are about it. */
  isRunning: boolean;
};

/** For the screen on which a workout is done: takes part in what the watch does, whether or not its figures are shown. */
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
