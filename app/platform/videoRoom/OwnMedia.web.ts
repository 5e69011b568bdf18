import { OWN_CAMERA, showTrack } from './tracks.web';

type Kind = 'audio' | 'video';

/** Creates an empty video track for a camera that is off, because a room needs a video track. */
const drawNothing = () => {
  const canvas = document.createElement('canvas');
  // Firefox can't capture a canvas without a context.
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

  /** Returns the running track, or opens a new one. */
  take(kind: Kind) {
    const running = this.taken.get(kind);
    if (running) return running;
    const opened = this.open(kind);
    this.taken.set(kind, opened);
    // If the user has refused access, forget the failed track, so that the next call can ask again.
    opened.catch(() => this.taken.get(kind) === opened && this.taken.delete(kind));
    return opened;
  }

  async setAudioEnabled(isEnabled: boolean) {
    this.enabled.audio = isEnabled;
    const track = await this.taken.get('audio')?.catch(() => undefined);
    if (track) track.enabled = this.enabled.audio;
  }

  /**
   * Turns the camera on or off. Returns the track that replaces the running one: a camera that is off is really closed, so that
   * its light goes out.
   */
  async setVideoEnabled(isEnabled: boolean) {
    this.enabled.video = isEnabled;
    if (this.taken.has('video')) return this.renewVideo();
  }

  isEnabled(kind: Kind) {
    return this.enabled[kind];
  }

  /** Changes to the other camera and returns its track. Phones let an app use only one camera at a time. */
  flip() {
    this.facingMode = this.facingMode === 'user' ? 'environment' : 'user';
    return this.renewVideo();
  }

  private async renewVideo() {
    const { releases } = this;
    await this.drop('video');
    // Don't open the camera if `release` was called meanwhile, because nothing would turn it off again.
    if (releases === this.releases) return this.take('video');
  }

  /** Turns off the camera and the microphone, also if they are still opening. */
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
