import { OWN_CAMERA, showTrack } from './tracks.web';

type Kind = 'audio' | 'video';

/** Stands in for a camera that is off, since a room has to have a picture. */
const drawNothing = () => {
  const canvas = document.createElement('canvas');
  // Firefox films none that nothing can be drawn on.
  canvas.getContext('2d');
  const [track] = canvas.captureStream().getVideoTracks();
  track.enabled = false;
  return track;
};

/** The camera and the microphone of this device, for as long as a room needs them. */
export class OwnMedia {
  private readonly taken = new Map<Kind, Promise<MediaStreamTrack>>();
  private readonly enabled = { audio: true, video: true };
  private facingMode: 'user' | 'environment' = 'user';
  private releases = 0;

  /** The running track, or a new one when there is none. */
  take(kind: Kind) {
    const running = this.taken.get(kind);
    if (running) return running;
    const opened = this.open(kind);
    this.taken.set(kind, opened);
    // Who was refused may ask again.
    opened.catch(() => this.taken.get(kind) === opened && this.taken.delete(kind));
    return opened;
  }

  async setAudioEnabled(isEnabled: boolean) {
    this.enabled.audio = isEnabled;
    const track = await this.taken.get('audio')?.catch(() => undefined);
    if (track) track.enabled = this.enabled.audio;
  }

  /** Gives the track that takes the place of the running one: a camera that is off is closed, and its light goes out. */
  async setVideoEnabled(isEnabled: boolean) {
    this.enabled.video = isEnabled;
    if (this.taken.has('video')) return this.renewVideo();
  }

  isEnabled(kind: Kind) {
    return this.enabled[kind];
  }

  /** Gives the other camera's track. Phones lend an app one camera at a time. */
  flip() {
    this.facingMode = this.facingMode === 'user' ? 'environment' : 'user';
    return this.renewVideo();
  }

  private async renewVideo() {
    const { releases } = this;
    await this.drop('video');
    // Nobody would turn off what is opened after the end.
    if (releases === this.releases) return this.take('video');
  }

  /** Turns both off, also what is only just being opened. */
  release() {
    this.releases++;
    this.drop('audio');
    this.drop('video');
  }

  private async drop(kind: Kind) {
    const running = this.taken.get(kind);
    this.taken.delete(kind);
    if (kind === 'video') showTrack(OWN_CAMERA);
    await running?.then(
      (track) => track.stop(),
      () => undefined,
    );
  }

  private async open(kind: Kind) {
    if (kind === 'video' && !this.enabled.video) return drawNothing();
    const { facingMode } = this;
    const stream = await navigator.mediaDevices.getUserMedia(
      kind === 'video'
        ? { video: { facingMode, width: { ideal: 1280 }, height: { ideal: 720 } } }
        : { audio: { echoCancellation: true, noiseSuppression: true } },
    );
    const [track] = stream.getTracks();
    track.enabled = this.enabled[kind];
    return track;
  }
}
