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
  /** Also while it is paused in the middle of something. */
  isSpeaking = false;
  /** Settled unless it is paused. */
  private resumed = Promise.resolve();
  private endPause: () => void = () => undefined;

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
    const release = audioSession.claim('duck');
    await this.ready;
    for (const one of said) {
      await this.resumed;
      if (turn !== this.turn) break;
      await this.sayOne(one).catch(() => undefined);
    }
    release();
    if (turn === this.turn) this.isSpeaking = false;
  }
  private sayOne(said: Said) {
    const clip = this.sounds[typeof said === 'string' ? said : said.id];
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
  }
  resume() {
    this.endPause();
    SoundModule.resume();
  }
  async stop() {
    this.turn += 1;
    this.isSpeaking = false;
    this.endPause();
    TextToSpeech.stop();
    await SoundModule.stop();
  }

  /** Ends it for good. */
  async dispose() {
    await Promise.all([this.stop(), this.ready]);
    for (const sound of Object.values(this.sounds)) sound?.release();
  }
}
