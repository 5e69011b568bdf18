import { isIOS } from '../engine/world';
import { stateOfPage } from './appState';
import { Player, type Source } from './players';
import { AudioRecorder, allowRecording } from './recorder';

/* Players and recorders. The app knows their state only from their events. */

const players = new Set<AudioPlayer>();
/** False after the app has released the phone's audio. Android then plays nothing for it. */
let isActive = true;

const CHANGES = ['canplay', 'playing', 'waiting', 'pause', 'seeked'];

class AudioPlayer extends Player<HTMLAudioElement> {
  timer: number;
  /** True if the phone has paused the player and will resume it when the user returns. */
  isAwaited = false;
  constructor(source: Source, interval: number) {
    super(new Audio(), source);
    players.add(this);
    const { element } = this;
    const reportStatus = (change = {}) => this.emit('playbackStatusUpdate', { ...this.currentStatus, ...change });
    // Only an iPhone reports a pause before the end of a sound.
    const follow = () => (isIOS || !element.ended) && reportStatus();
    this.hear(CHANGES, follow);
    this.hear(['ended'], () => reportStatus({ didJustFinish: true }));
    this.hear(['error'], () => reportStatus({ error: element.error?.message }));
    this.timer = window.setInterval(() => this.playing && reportStatus(), interval);
  }
  get loop() {
    return this.element.loop;
  }
  set loop(isLooping: boolean) {
    this.element.loop = isLooping;
  }
  get currentStatus() {
    const { currentTime, duration, element, playing } = this;
    const waiting = isIOS ? 'waitingToPlayAtSpecifiedRate' : 'playing';
    const timeControlStatus = element.paused ? 'paused' : playing ? 'playing' : waiting;
    const isLoaded = element.readyState > 2;
    return { currentTime, duration, isLoaded, playing, timeControlStatus, didJustFinish: false, error: null };
  }
  play() {
    if (isActive) super.play();
  }
  async seekTo(seconds: number) {
    this.currentTime = seconds;
  }
  setPlaybackRate(rate: number) {
    this.element.playbackRate = Math.min(rate, 2);
  }
  remove() {
    players.delete(this);
  }
  release() {
    clearInterval(this.timer);
    this.remove();
    super.release();
  }
}

const pauseAll = (isForNow: boolean) => {
  for (const player of players) {
    if (!player.playing) continue;
    player.isAwaited = isForNow;
    player.pause();
  }
};
document.addEventListener('visibilitychange', () => {
  if (stateOfPage() === 'background') return pauseAll(true);
  for (const player of players) {
    if (player.isAwaited) player.play();
    player.isAwaited = false;
  }
});

export const audio = {
  AudioPlayer,
  AudioRecorder,
  setAudioModeAsync: async ({ allowsRecording = false }) => allowRecording(allowsRecording),
  setIsAudioActiveAsync: async (isWanted: boolean) => {
    isActive = isWanted || isIOS;
    // An iPhone later resumes these players, too.
    if (!isWanted) pauseAll(isIOS);
  },
};
