import { SoundModule } from '@/common/feedback/soundModule';
import { TextToSpeech } from '@/common/feedback/textToSpeech';
import {
  buildExerciseSounds,
  buildNameSounds,
  type ExerciseSounds,
  type Voice,
} from '@/common/workouts/exerciseSounds';
import { type Cue, planCues, type Said } from '@/feature/training/intervalWorkout/run/planCues';
import type { RunItem } from '@/feature/training/intervalWorkout/types';
import { audioSession } from '@/platform/audioSession/audioSession';
import type { Sound } from '@/platform/sound/types';

type Files = readonly (string | undefined)[];

/**
 * The maximum delay of an announcement, in seconds. If the phone has slept and an announcement is later than this, it is
 * skipped.
 */
const LATEST = 2;

/**
 * The voice that guides the user through an interval workout. It plays one announcement at a time, and a newer one replaces the
 * current one.
 */
export class WorkoutPlayer {
  private sounds: ExerciseSounds = {};
  private ready = Promise.resolve();
  private readonly cues: Cue[];
  private readonly entries: Required<Pick<RunItem, 'def'>>[];
  private turn = 0;
  /** The audio clips of the current announcement. */
  private words: Sound[] = [];
  /** True while an announcement is playing or paused. */
  isSpeaking = false;
  /** A promise that is pending while the announcement is paused. The next audio clip waits for it. */
  private resumed = Promise.resolve();
  private endPause: () => void = () => undefined;
  /** Restores the volume of other apps, whose music is quieter during an announcement. */
  private giveBack: () => void = () => undefined;

  constructor(
    items: readonly RunItem[],
    private readonly voice: Voice,
  ) {
    this.cues = planCues(items);
    this.entries = items.flatMap(({ def }) => (def ? [{ def }] : []));
    TextToSpeech.initTts();
  }

  /** `files` contains the spoken names of the exercises that are already on the device. */
  buildSounds(files: Files) {
    this.ready = buildExerciseSounds(this.entries, this.voice, files).then(this.add, () => undefined);
  }
  /** Adds names that were downloaded later. */
  addNames = async (files: Files) => this.add(await buildNameSounds(this.entries, files));
  private add = (sounds: ExerciseSounds) => {
    this.sounds = { ...this.sounds, ...sounds };
  };

  /**
   * Plays the announcement that starts after `since` and not later than `now`. Both are seconds from the start of the workout.
   */
  follow(since: number, now: number) {
    const cue = this.cues.findLast(({ at }) => at > since && at <= now);
    if (cue && now - cue.at <= LATEST) this.say(cue.says);
  }

  async say(said: readonly Said[]) {
    this.turn += 1;
    const { turn } = this;
    this.isSpeaking = true;
    if (TextToSpeech.isPlaying()) TextToSpeech.stop();
    this.claimSound();
    await this.ready;
    if (turn === this.turn) this.open(said);
    for (const one of said) {
      await this.resumed;
      if (turn !== this.turn) break;
      await this.sayOne(one).catch(() => undefined);
    }
    if (turn !== this.turn) return;
    this.giveBack();
    this.isSpeaking = false;
  }
  /** Loads all clips of an announcement, so that they play without gaps. Releases the previous clips. */
  private open(said: readonly Said[]) {
    const words = said.flatMap((one) => this.clipOf(one) ?? []);
    for (const word of this.words) if (!words.includes(word)) word.release();
    for (const word of words) word.load();
    this.words = words;
  }
  private clipOf = (said: Said) => this.sounds[typeof said === 'string' ? said : said.id];
  private claimSound() {
    this.giveBack();
    this.giveBack = audioSession.claim('duck');
  }
  private sayOne(said: Said) {
    const clip = this.clipOf(said);
    // Exercises that a trainer has created have no clip, so use text-to-speech.
    const isUnrecorded = !clip && typeof said !== 'string' && SoundModule.getVolume() > 0;
    return isUnrecorded ? TextToSpeech.readText(said.name) : SoundModule.play(clip);
  }

  pause() {
    this.resumed = new Promise((resolve) => {
      this.endPause = resolve;
    });
    SoundModule.pause();
    TextToSpeech.stop();
    this.giveBack();
  }
  resume() {
    if (this.isSpeaking) this.claimSound();
    this.endPause();
    SoundModule.resume();
  }
  async stop() {
    this.turn += 1;
    this.isSpeaking = false;
    this.endPause();
    this.giveBack();
    TextToSpeech.stop();
    await SoundModule.stop();
  }

  /** Stops the voice and releases its clips. It can't be used again. */
  async dispose() {
    await Promise.all([this.stop(), this.ready]);
    for (const word of this.words) word.release();
  }
}
