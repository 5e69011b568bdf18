import { addressOf } from './addresses';
import { SharedObject } from './anything';
import { type Picture, stillOf } from './pictures';

type Source = { uri?: string } | null;
const players = new Map<number, VideoPlayer>();
export const playerOf = (id: number) => players.get(id);
let made = 0;

const load = (element: HTMLVideoElement, source: Source) => {
  if (source?.uri) element.src = addressOf(source.uri);
  else element.removeAttribute('src');
};

/** Plays in an element of the page, which lies in the player's view as long as there is one. */
export class VideoPlayer extends SharedObject {
  __expo_shared_object_id__ = ++made;
  element = Object.assign(document.createElement('video'), { playsInline: true });
  status = 'idle';
  playing = false;
  availableSubtitleTracks = [];
  timer?: number;
  constructor(source: Source) {
    super();
    players.set(this.__expo_shared_object_id__, this);
    const { element } = this;
    const follow = () => {
      const oldIsPlaying = this.playing;
      this.playing = !element.paused && !element.ended && element.readyState > 2;
      if (this.playing !== oldIsPlaying) this.emit('playingChange', { isPlaying: this.playing, oldIsPlaying });
    };
    const turn = (status: string) => () => {
      const oldStatus = this.status;
      this.status = status;
      if (status !== oldStatus) this.emit('statusChange', { status, oldStatus });
      follow();
    };
    element.onloadstart = element.onwaiting = turn('loading');
    element.oncanplay = turn('readyToPlay');
    element.onerror = turn('error');
    element.onloadedmetadata = () => this.emit('sourceChange', {});
    element.onplaying = element.onpause = follow;
    element.onended = () => {
      follow();
      this.emit('playToEnd');
    };
    load(element, source);
  }
  get currentTime() {
    return this.element.currentTime;
  }
  set currentTime(seconds: number) {
    this.element.currentTime = seconds;
  }
  get duration() {
    return this.element.duration || 0;
  }
  get loop() {
    return this.element.loop;
  }
  set loop(isLooping: boolean) {
    this.element.loop = isLooping;
  }
  get muted() {
    return this.element.muted;
  }
  set muted(isMuted: boolean) {
    this.element.muted = isMuted;
  }
  get videoTrack() {
    const { videoWidth: width, videoHeight: height } = this.element;
    return width ? { size: { width, height } } : null;
  }
  set timeUpdateEventInterval(seconds: number) {
    clearInterval(this.timer);
    const tell = () => this.emit('timeUpdate', { currentTime: this.currentTime });
    this.timer = seconds ? window.setInterval(tell, seconds * 1000) : undefined;
  }
  play() {
    // A pause that comes before it has begun is no failure.
    this.element.play().catch(() => undefined);
  }
  pause() {
    this.element.pause();
  }
  replace(source: Source) {
    load(this.element, source);
  }
  async replaceAsync(source: Source) {
    load(this.element, source);
  }
  async generateThumbnailsAsync(times: number | number[]) {
    const { element } = this;
    const stills: Picture[] = [];
    for (const time of [times].flat()) {
      await new Promise((resolve) => {
        element.onseeked = resolve;
        element.currentTime = time;
      });
      stills.push(stillOf(element));
    }
    return stills;
  }
  release() {
    clearInterval(this.timer);
    this.pause();
    load(this.element, null);
    this.element.remove();
    players.delete(this.__expo_shared_object_id__);
  }
}

/** Takes every order, and plays nothing. */
export class AudioPlayer extends SharedObject {
  currentTime = 0;
  duration = 0;
  isLoaded = false;
  muted = false;
  playing = false;
  volume = 1;
  play() {}
  pause() {}
  remove() {}
  replace() {}
  setPlaybackRate() {}
  async seekTo() {}
}
