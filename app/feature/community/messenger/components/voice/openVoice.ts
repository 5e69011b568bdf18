import { openSound } from '@/platform/sound/sound';
import type { SoundProgress } from '@/platform/sound/types';

type Listeners = {
  onProgress: (progress: SoundProgress) => void;
  /** Called when the phone has paused the sound. */
  onPause: () => void;
  /** `isComplete` is false if the sound can't be played. */
  onEnd: (isComplete: boolean) => void;
};
export type Voice = ReturnType<typeof openVoice>;

/** Opens a voice recording. Other apps pause their sound while it plays. */
export const openVoice = (source: string, { onProgress, onPause, onEnd }: Listeners) => {
  const sound = openSound(source, 'stop');
  /** Changes the position or the speed after the sound has loaded, because loading resets both. */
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
