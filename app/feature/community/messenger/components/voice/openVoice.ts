import { openSound } from '@/platform/sound/sound';
import type { SoundProgress } from '@/platform/sound/types';

type Listeners = {
  onProgress: (progress: SoundProgress) => void;
  /** The phone has paused it. */
  onPause: () => void;
  /** With false when it can't be played. */
  onEnd: (isComplete: boolean) => void;
};
export type Voice = ReturnType<typeof openVoice>;

/** A recorded voice, for which other apps fall silent. */
export const openVoice = (source: string, { onProgress, onPause, onEnd }: Listeners) => {
  const sound = openSound(source, 'stop');
  /** Loading begins at the start, and at the usual speed. */
  const whenLoaded = (change: () => void) => void sound.load().then(change, () => undefined);
  sound.onProgress(onProgress);
  sound.onPause(onPause);
  return {
    play: () => sound.play(onEnd),
    pause: sound.pause,
    seek: (position: number) => whenLoaded(() => sound.seek(position)),
    setRate: (rate: number) => whenLoaded(() => sound.setRate(rate)),
    close: sound.release,
  };
};
