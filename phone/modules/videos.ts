import { isIOS } from '../engine/world';
import { stateOfPage } from './appState';
import { type Picture, stillOf } from './pictures';
import { Player, type Source } from './players';

const players = new Map<number, VideoPlayer>();
export const playerOf = (id: number) => players.get(id);
let made = 0;

const CHANGES = ['loadstart', 'waiting', 'canplay', 'playing', 'pause', 'seeked', 'ended', 'error'];

/** A video player. Its element is in the player's view, as long as there is one. */
export class VideoPlayer extends Player<HTMLVideoElement> {
  __expo_shared_object_id__ = ++made;
  /** The state that was last reported to the app. */
  reported = { status: 'idle', isPlaying: false };
  loop = false;
  staysActiveInBackground = false;
  timer?: number;
  constructor(source: Source) {
    super(Object.assign(document.createElement('video'), { playsInline: true }), source);
    players.set(this.__expo_shared_object_id__, this);
    this.hear(CHANGES, () => this.follow());
    this.hear(['loadedmetadata'], () => this.emit('sourceChange', {}));
    this.hear(['ended'], () => {
      this.emit('playToEnd');
      // Starts the video again for a loop.
      if (this.loop) this.element.play().catch(() => undefined);
    });
    const reportTracks = () => {
      const { availableSubtitleTracks } = this;
      this.emit('availableSubtitleTracksChange', { availableSubtitleTracks });
    };
    this.hear(['addtrack'], reportTracks, this.element.textTracks);
  }
  get status() {
    const { element } = this;
    if (element.error) return 'error';
    // At the end of a video, Android's player is idle.
    if (!element.src || (element.ended && !isIOS)) return 'idle';
    return element.readyState > 2 ? 'readyToPlay' : 'loading';
  }
  follow() {
    // Only an iPhone reports a pause between two rounds of a loop.
    if (this.element.ended && this.loop && !isIOS) return;
    const { status, playing: isPlaying, reported } = this;
    this.reported = { status, isPlaying };
    if (status !== reported.status) this.emit('statusChange', { status, oldStatus: reported.status });
    if (isPlaying !== reported.isPlaying) this.emit('playingChange', { isPlaying, oldIsPlaying: reported.isPlaying });
  }
  get videoTrack() {
    const { videoWidth: width, videoHeight: height } = this.element;
    return width ? { size: { width, height } } : null;
  }
  get availableSubtitleTracks() {
    return [...this.element.textTracks].map(({ id, label, language }) => ({ id, label, language }));
  }
  set subtitleTrack(chosen: { id: string } | null) {
    for (const track of this.element.textTracks) track.mode = track.id === chosen?.id ? 'showing' : 'disabled';
  }
  set timeUpdateEventInterval(seconds: number) {
    clearInterval(this.timer);
    const reportTime = () => this.emit('timeUpdate', { currentTime: this.currentTime });
    this.timer = seconds ? window.setInterval(reportTime, seconds * 1000) : undefined;
  }
  async replaceAsync(source: Source) {
    this.load(source);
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
    players.delete(this.__expo_shared_object_id__);
    super.release();
  }
}

/** Pauses visible videos when the user leaves the app. Only the app can resume them. */
document.addEventListener('visibilitychange', () => {
  if (stateOfPage() !== 'background') return;
  for (const player of players.values())
    if (player.element.isConnected && !player.staysActiveInBackground) player.pause();
});
