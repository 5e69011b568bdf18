import { View } from 'react-native';

type Callback = (event?: object) => void;

/** An object of a native library. After its release, every call throws an error. */
const nativeObject = <Members extends object>(members: Members) => {
  const listeners: { event: string; callback: Callback }[] = [];
  let isReleased = false;
  const extended = {
    ...members,
    addListener(event: string, callback: Callback) {
      const listener = { event, callback };
      listeners.push(listener);
      return { remove: () => void listeners.splice(listeners.indexOf(listener), 1) };
    },
    /** Simulates an event from the phone. */
    emit(event: string, payload?: object) {
      for (const listener of [...listeners]) if (listener.event === event) listener.callback(payload);
    },
    release() {
      isReleased = true;
    },
  };
  const use = (name: string | symbol) => {
    if (isReleased && name in members) throw new Error('Cannot use shared object that was already released');
  };
  return new Proxy(extended, {
    get(target, name) {
      use(name);
      return Reflect.get(target, name);
    },
    set(target, name, value) {
      use(name);
      return Reflect.set(target, name, value);
    },
  });
};

const player = <Members extends object>(members: Members) => {
  const made = nativeObject({
    ...members,
    playing: false,
    currentTime: 0,
    play: jest.fn(() => {
      made.playing = true;
    }),
    pause: jest.fn(() => {
      made.playing = false;
    }),
  });
  return made;
};
const audioPlayer = () =>
  player({
    loop: false,
    volume: 1,
    seekTo: jest.fn(async () => undefined),
    setPlaybackRate: jest.fn(),
    // The phone forgets the player, but the player goes on playing.
    remove: jest.fn(),
  });
const videoPlayer = () => player({ status: 'readyToPlay', availableSubtitleTracks: [], replace: jest.fn() });

/** Simulates the phones' audio players in tests. */
export const expoAudio = {
  AudioModule: {},
  createAudioPlayer: jest.fn(audioPlayer),
  setAudioModeAsync: jest.fn(async () => undefined),
  setIsAudioActiveAsync: jest.fn(async () => undefined),
};

/** Simulates the phones' video players in tests. Each player is released with the component that uses it. */
export const expoVideo = {
  VideoView: View,
  VideoAirPlayButton: View,
  createVideoPlayer: jest.fn(videoPlayer),
  useVideoPlayer: (source: unknown, setUp?: (made: ReturnType<typeof videoPlayer>) => void) =>
    jest.requireActual('expo-modules-core').useReleasingSharedObject(() => {
      const made = expoVideo.createVideoPlayer();
      setUp?.(made);
      return made;
    }, [JSON.stringify(source)]),
};
