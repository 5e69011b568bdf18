import { haptic } from '@/common/feedback/haptic';
import { SoundModule } from '@/common/feedback/soundModule';
import { createTimerPush, killTimerPush, REST_ALARM } from '@/common/workouts/restTimer';
import { crashLogger } from '@/core/errors/crashLogger';
import { openSound } from '@/platform/sound/sound';
import { storage } from '@/platform/storage/storage';

/** The phone's own alarm for the end of a workout's rest. It rings also while the app sleeps or is closed. */
export const createRestAlarm = (workoutId: number) => {
  const key = `${REST_ALARM}_${workoutId}`;
  let id: string | undefined;
  return {
    set(seconds: number) {
      id = createTimerPush(seconds);
      storage.set(key, id).catch(crashLogger.recordError);
    },
    /** Also one that was set before the app was closed. */
    async cancel() {
      const known = id;
      id = undefined;
      const cancelled = known ?? (await storage.get(key));
      if (!cancelled) return;
      await Promise.all([killTimerPush(cancelled), storage.remove(key)]);
    },
  };
};

/** What the user hears and feels at the end of a rest while the app is in front. */
export const ringInApp = async () => {
  haptic.longBuzzz();
  const sound = openSound(require('@/assets/sounds/timer.wav'));
  await SoundModule.play(sound).catch(() => undefined);
  sound.release();
};
