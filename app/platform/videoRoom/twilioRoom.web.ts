/*
 * Connects to a room through the Twilio library and translates its objects and events into the
 * plain ones of `Link`. Media tracks come from the caller and are only wrapped here, together with
 * a data track for texts. Listeners are added once the connection stands, then the tracks that are
 * already there are reported, and finally the link is returned. So track events can reach the
 * caller before it has the link.
 */
import {
  connect,
  LocalAudioTrack,
  LocalDataTrack,
  LocalVideoTrack,
  type RemoteParticipant,
  type RemoteTrackPublication,
  type TwilioError,
} from 'twilio-video';
import { type Join, RoomRefusal } from './link';
import { isTokenRefused } from './refusals';

/** Joins a room of the service. The app keeps control of the device's own tracks and turns them off after the call. */
export const joinRoom: Join = async ({ accessToken, roomName, tracks }, events) => {
  const audio = new LocalAudioTrack(tracks.audio);
  let video = new LocalVideoTrack(tracks.video);
  const data = new LocalDataTrack();
  // Handles only errors of `connect` itself. Code 20104, for example, becomes `invalidToken`,
  // while an error without a code counts as 0 and becomes `connectionError`.
  const room = await connect(accessToken, { name: roomName, tracks: [audio, video, data] }).catch(
    ({ code }: Partial<TwilioError>) => {
      throw new RoomRefusal(isTokenRefused(code) ? 'invalidToken' : 'connectionError');
    },
  );

  const toParticipant = ({ sid, identity }: RemoteParticipant) => ({ sid, identity });
  const reportTrack = (publication: RemoteTrackPublication, participant: RemoteParticipant) => {
    const { kind, trackSid, isTrackEnabled: enabled, track } = publication;
    // A publication has no track until it is subscribed to. It is skipped then, and
    // `trackSubscribed` reports it later.
    if (kind === 'data' || !track || track.kind === 'data') return;
    events.onTrack(kind, toParticipant(participant), { trackSid, enabled, media: track.mediaStreamTrack });
  };
  room.on('participantConnected', (participant) => events.onArrived(toParticipant(participant)));
  room.on('participantDisconnected', (participant) => events.onLeft(toParticipant(participant)));
  room.on('trackSubscribed', (_track, publication, participant) => reportTrack(publication, participant));
  room.on('trackEnabled', reportTrack);
  room.on('trackDisabled', reportTrack);
  room.on('trackUnsubscribed', ({ kind }, { trackSid }, participant) => {
    if (kind !== 'data') events.onTrackGone(kind, toParticipant(participant), trackSid);
  });
  room.on('trackMessage', (message, { sid }, participant) => {
    // Data tracks can also carry binary messages, which are ignored.
    if (typeof message === 'string') events.onMessage(message, sid, toParticipant(participant));
  });
  // Closing the page also leaves the room.
  const leave = () => void room.disconnect();
  addEventListener('pagehide', leave);
  room.on('disconnected', (_room, error) => {
    removeEventListener('pagehide', leave);
    // The library passes an error only if the connection broke. After `leave` there is none, so
    // leaving isn't reported as a loss.
    if (error) events.onLost('connectionError');
  });
  // Tracks that were subscribed to before the listeners were added would otherwise go unreported.
  for (const participant of room.participants.values()) {
    for (const publication of participant.tracks.values()) reportTrack(publication, participant);
  }

  return {
    roomName: room.name,
    roomSid: room.sid,
    participants: [...room.participants.values()].map(toParticipant),
    // `video` is read on each call, so this switches the current camera track even after
    // `replaceVideo`.
    setEnabled: (kind, isEnabled) => void (kind === 'audio' ? audio : video).enable(isEnabled),
    replaceVideo(track) {
      // The old wrapper must be unpublished before the variable is overwritten. The others see one
      // track go and another with a new sid arrive.
      room.localParticipant.unpublishTrack(video);
      video = new LocalVideoTrack(track);
      room.localParticipant.publishTrack(video).catch(() => undefined);
    },
    send: (message) => data.send(message),
    leave,
  };
};
