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

/** Seconds. What is later than that, since the phone slept, is better not said. */
const LATEST = 2;

/** The voice of a run. It says one thing after the other, and drops what it was about to say when something newer comes. */
export class WorkoutPlayer {
  private sounds: ExerciseSounds = {};
  private ready = Promise.resolve();
  private readonly cues: Cue[];
  private readonly entries: Required<Pick<RunItem, 'def'>>[];
  private turn = 0;
  /** The clips of the latest cue. */
  private words: Sound[] = [];
  /** Also while it is paused in the middle of something. */
  isSpeaking = false;
  /** Settled unless it is paused. */
  private resumed = Promise.resolve();
  private endPause: () => void = () => undefined;
  /** Gives the phone's sound back, which a cue has from its first word to its last. Other apps' music is quiet meanwhile. */
  private giveBack: () => void = () => undefined;

  constructor(
    items: readonly RunItem[],
    private readonly voice: Voice,
  ) {
    this.cues = planCues(items);
    this.entries = items.flatMap(({ def }) => (def ? [{ def }] : []));
    TextToSpeech.initTts();
  }

  /** `files` has the spoken names of the exercises, as far as they are on the device. */
  buildSounds(files: Files) {
    this.ready = buildExerciseSounds(this.entries, this.voice, files).then(this.add, () => undefined);
  }
  /** Those that came later. */
  addNames = async (files: Files) => this.add(await buildNameSounds(this.entries, files));
  private add = (sounds: ExerciseSounds) => {
    this.sounds = { ...this.sounds, ...sounds };
  };

  /** Says what is due since a second of the run. */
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
  /** Loads a cue's words together, so that they follow each other. What was said before has had its turn. */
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
    // The exercises that a trainer has made have no clip.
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

  /** Ends it for good. */
  async dispose() {
    await Promise.all([this.stop(), this.ready]);
    for (const word of this.words) word.release();
  }
}
