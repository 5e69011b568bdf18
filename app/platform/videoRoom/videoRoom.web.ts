/*
 * Runs a call in the browser: it opens the user's camera and microphone, joins a room, plays or
 * shows the tracks of the others and reports what happens to the listeners. Nearly every operation
 * waits for something, so each connection has its own `stay` object. Code remembers it before
 * waiting and gives up if another one has taken its place. Every ending goes through `end`, which
 * clears `stay`, leaves the room and releases the media.
 */
import { needCode } from '@/platform/codeFetching/fetchCode';
import { type Join, type Link, type LinkEvents, RoomRefusal } from './link';
import { OwnMedia } from './OwnMedia.web';
import { OWN_CAMERA, showTrack } from './tracks.web';
import type { RoomFailure, VideoRoomEvents, VideoRoomOperations } from './types';

/**
 * Loads the code that joins rooms. The service's library is large and not needed before the first call. Only sandbox builds
 * contain the simulated rooms.
 */
const loadJoin = async (): Promise<Join> =>
  process.env.EXPO_PUBLIC_SANDBOX
    ? (await needCode('videoRoom', () => import('./sandboxRoom.web'))).joinRoom
    : (await needCode('videoRoom', () => import('./twilioRoom.web'))).joinRoom;

export type VideoRoom = VideoRoomOperations & { close: () => void };

/** Connects a browser to video rooms. `getEvents` returns the current listeners. */
export const createVideoRoom = (getEvents: () => VideoRoomEvents, load = loadJoin): VideoRoom => {
  const media = new OwnMedia();
  // The players of the other participants' sound by track sid. They aren't part of the page, so
  // they have to be silenced here.
  const sounds = new Map<string, HTMLAudioElement>();
  const shown = new Set<string>();
  /** Identifies the current connection to a room. Events of earlier connections are ignored. */
  let stay: object | undefined;
  // Set only once the room has been joined. Until then, changes of the own tracks reach `media`
  // alone, and `connect` catches up on them.
  let link: Link | undefined;

  const silence = (trackSid: string) => {
    const sound = sounds.get(trackSid);
    if (sound) sound.srcObject = null;
    sounds.delete(trackSid);
  };

  const end = () => {
    // Comes first, so that events caused by leaving are already ignored.
    stay = undefined;
    link?.leave();
    link = undefined;
    for (const trackSid of sounds.keys()) silence(trackSid);
    for (const trackSid of shown) showTrack(trackSid);
    shown.clear();
    media.release();
  };

  const openCamera = async () => {
    const own = stay;
    const track = await media.take('video');
    // The camera may have been turned off in the meantime.
    if (stay === own) showTrack(OWN_CAMERA, track);
    return track;
  };

  const listen = (own: object): LinkEvents => {
    // Wraps a listener so that it does nothing once the connection it belongs to has been replaced
    // or ended.
    const during =
      <Args extends unknown[]>(callback: (...args: Args) => void) =>
      (...args: Args) => {
        if (stay === own) callback(...args);
      };
    const change = (kind: 'audio' | 'video') =>
      kind === 'audio' ? getEvents().onAudioTrackChange : getEvents().onVideoTrackChange;
    return {
      onArrived: during((participant) => getEvents().onRoomParticipantDidConnect({ participant })),
      onLeft: during((participant) => getEvents().onRoomParticipantDidDisconnect({ participant })),
      onTrack: during((kind, participant, { media: track, trackSid, enabled }) => {
        if (track && kind === 'video') {
          shown.add(trackSid);
          showTrack(trackSid, track);
        } else if (track && !sounds.has(trackSid)) {
          const sound = new Audio();
          sound.srcObject = new MediaStream([track]);
          sound.play().catch(() => undefined);
          sounds.set(trackSid, sound);
        }
        change(kind)({ participant, track: { trackSid, enabled } });
      }),
      onTrackGone: during((kind, participant, trackSid) => {
        if (kind === 'audio') silence(trackSid);
        else showTrack(trackSid);
        change(kind)({ participant });
      }),
      onMessage: during((message, trackSid, participant) =>
        getEvents().onDataTrackMessageReceived({ message, trackSid, participant }),
      ),
      onLost: during((failure) => {
        // Cleans up before telling the app. If the listener connects again at once, cleaning up
        // afterwards would end the new connection.
        end();
        getEvents().onRoomDidDisconnect({ failure });
      }),
    };
  };

  const fail = (failure: RoomFailure) => {
    end();
    getEvents().onRoomDidFailToConnect({ failure });
  };

  // Shows a renewed camera track and sends it to the room, if there is one. Without a new track,
  // or if opening it fails, everything stays as it is.
  const replaceCamera = async (renewed: Promise<MediaStreamTrack | undefined>) => {
    const own = stay;
    const track = await renewed.catch(() => undefined);
    if (!track || stay !== own) return;
    showTrack(OWN_CAMERA, track);
    link?.replaceVideo(track);
  };

  return {
    startPreview() {
      // Keeps an existing `stay`, because a new object would cut off the connection that is in
      // progress.
      const own = stay ?? {};
      stay = own;
      openCamera().then(
        () => stay === own && getEvents().onCameraReady(),
        () => stay === own && fail('mediaBlocked'),
      );
    },
    async connect(room) {
      const own = {};
      stay = own;
      // Connecting again leaves the earlier room without a disconnect event, and keeps the camera
      // and microphone for the new one.
      link?.leave();
      link = undefined;
      try {
        // Camera and microphone are requested together, and if either fails, the room isn't
        // joined.
        const [video, audio] = await Promise.all([openCamera(), media.take('audio')]).catch(() => {
          throw new RoomRefusal('mediaBlocked');
        });
        const join = await load();
        // Loading can take a while. If the user has left by now, the room is never entered.
        if (stay !== own) return;
        const joined = await join({ ...room, tracks: { audio, video } }, listen(own));
        // `end` couldn't leave this room, because `link` wasn't set yet.
        if (stay !== own) return joined.leave();
        link = joined;
        // The user may have turned the camera on or off while joining the room. If so, replace the track that was sent.
        replaceCamera(media.take('video').then((latest) => (latest === video ? undefined : latest)));
        // Switches used while joining had no link to go to, so their current state is sent now.
        for (const kind of ['audio', 'video'] as const) joined.setEnabled(kind, media.isEnabled(kind));
        const { roomName, roomSid, participants } = joined;
        getEvents().onRoomDidConnect({ roomName, roomSid, participants });
      } catch (error) {
        // An outdated attempt fails silently. Errors other than refusals, such as code that
        // couldn't be loaded, count as `connectionError`.
        if (stay === own) fail(error instanceof RoomRefusal ? error.failure : 'connectionError');
      }
    },
    disconnect() {
      end();
      // Send the event only after the code that has called `disconnect` has finished.
      queueMicrotask(() => getEvents().onRoomDidDisconnect({}));
    },
    setLocalVideoEnabled(isEnabled) {
      // The link tells the others, while `media` switches the device. The latter may yield a new
      // camera track, which then replaces the old one.
      link?.setEnabled('video', isEnabled);
      replaceCamera(media.setVideoEnabled(isEnabled));
    },
    setLocalAudioEnabled(isEnabled) {
      link?.setEnabled('audio', isEnabled);
      media.setAudioEnabled(isEnabled);
    },
    flipCamera: () => void replaceCamera(media.flip()),
    sendString: (message) => link?.send(message),
    close: end,
  };
};
