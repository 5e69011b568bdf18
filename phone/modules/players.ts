import { addressOf } from './addresses';
import { SharedObject } from './anything';

export type Source = { uri?: string } | null;

/** Plays a sound or video in an element of the page. */
export class Player<Element extends HTMLMediaElement> extends SharedObject {
  private life = new AbortController();
  constructor(
    public element: Element,
    source: Source,
  ) {
    super();
    this.load(source);
  }
  /** Adds an event listener, which is removed when the player is released. */
  hear(events: string[], listener: () => void, from: EventTarget = this.element) {
    for (const event of events) from.addEventListener(event, listener, { signal: this.life.signal });
  }
  load(source: Source) {
    if (source?.uri) this.element.src = addressOf(source.uri);
    else this.element.removeAttribute('src');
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
  get muted() {
    return this.element.muted;
  }
  set muted(isMuted: boolean) {
    this.element.muted = isMuted;
  }
  get volume() {
    return this.element.volume;
  }
  set volume(volume: number) {
    this.element.volume = Math.min(volume, 1);
  }
  get playing() {
    return !this.element.paused && !this.element.ended && this.element.readyState > 2;
  }
  play() {
    // Unlike a browser, a phone's player doesn't start again at its end. `play` rejects if a pause follows before the start,
    // which isn't an error.
    if (!this.element.ended) this.element.play().catch(() => undefined);
  }
  pause() {
    this.element.pause();
  }
  replace(source: Source) {
    this.load(source);
  }
  release() {
    this.life.abort();
    this.pause();
    this.load(null);
    this.element.remove();
    super.release();
  }
}
