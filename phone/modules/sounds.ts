import { isIOS } from '../engine/world';
import { stateOfPage } from './appState';
import { Player, type Source } from './players';
import { AudioRecorder, allowRecording } from './recorder';

/* What is heard and recorded. How it goes, the app knows only from what the players report. */

const players = new Set<AudioPlayer>();
/** Android plays nothing for an app that has given the phone's sound back. */
let isActive = true;

const CHANGES = ['canplay', 'playing', 'waiting', 'pause', 'seeked'];

class AudioPlayer extends Player<HTMLAudioElement> {
  timer: number;
  /** The phone has paused it, and takes it up when the user is back. */
  isAwaited = false;
  constructor(source: Source, interval: number) {
    super(new Audio(), source);
    players.add(this);
    const { element } = this;
    const tell = (change = {}) => this.emit('playbackStatusUpdate', { ...this.currentStatus, ...change });
    // At the end only an iPhone tells of a pause before that.
    const follow = () => (isIOS || !element.ended) && tell();
    this.hear(CHANGES, follow);
    this.hear(['ended'], () => tell({ didJustFinish: true }));
    this.hear(['error'], () => tell({ error: element.error?.message }));
    this.timer = window.setInterval(() => this.playing && tell(), interval);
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
    // An iPhone takes these up as well.
    if (!isWanted) pauseAll(isIOS);
  },
};
