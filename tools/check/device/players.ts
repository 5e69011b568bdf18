import { SharedObject } from './anything';

/* Players that take every order, and play nothing. */

class Player extends SharedObject {
  currentTime = 0;
  duration = 0;
  muted = false;
  playing = false;
  volume = 1;
  play() {}
  pause() {}
  remove() {}
  replace() {}
}

export class VideoPlayer extends Player {
  status = 'loading';
  availableSubtitleTracks = [];
  seekBy() {}
  async replaceAsync() {}
  async generateThumbnailsAsync() {
    return [];
  }
}

export class AudioPlayer extends Player {
  isLoaded = false;
  setPlaybackRate() {}
  async seekTo() {}
}
