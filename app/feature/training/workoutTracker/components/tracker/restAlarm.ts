import { haptic } from '@/common/feedback/haptic';
import { SoundModule } from '@/common/feedback/soundModule';
import { createTimerPush, killTimerPush, REST_ALARM } from '@/common/workouts/restTimer';
import { crashLogger } from '@/core/errors/crashLogger';
import { openSound } from '@/platform/sound/sound';
import { storage } from '@/platform/storage/storage';

/** Creates the phone's alarm for the end of a rest. It also rings while the app is in the background or closed. */
export const createRestAlarm = (workoutId: number) => {
  const key = `${REST_ALARM}_${workoutId}`;
  let id: string | undefined;
  return {
    set(seconds: number) {
      id = createTimerPush(seconds);
      storage.set(key, id).catch(crashLogger.recordError);
    },
    /** Also cancels an alarm from before a restart of the app. */
    async cancel() {
      const known = id;
      id = undefined;
      const cancelled = known ?? (await storage.get(key));
      if (!cancelled) return;
      await Promise.all([killTimerPush(cancelled), storage.remove(key)]);
    },
  };
};

/** The vibration and the sound at the end of a rest, if the app is in the foreground. */
export const ringInApp = async () => {
  haptic.longBuzzz();
  const sound = openSound(require('@/assets/sounds/timer.wav'));
  await SoundModule.play(sound).catch(() => undefined);
  sound.release();
};
