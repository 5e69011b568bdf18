/*
 * Simulates a room with direct WebRTC connections between browsers. A WebSocket reports who is in
 * the room and carries the signals that set up each connection; after that, sound, pictures, texts
 * and on/off states travel between the browsers themselves. The join promise settles when the
 * socket says that the user has joined, or when it closes before that. All connections share the
 * same own tracks and switches, so a participant who arrives later gets their current state.
 */
import { sandbox } from '@/platform/sandbox/sandbox';
import { type Join, type Link, RoomRefusal } from './link';
import type { RoomParticipant, RoomTrack } from './types';

/** A message that the sandbox passes on between two browsers until they are connected directly. */
type Signal = { description?: RTCSessionDescriptionInit; candidate?: RTCIceCandidateInit };
type RoomMessage =
  | { type: 'joined'; roomSid: string; participants: RoomParticipant[] }
  | { type: 'arrived' | 'left'; participant: RoomParticipant }
  | { type: 'signal'; participant: RoomParticipant; signal: Signal };
type Switches = Record<'audio' | 'video', boolean>;
/** A message between two browsers: which of their tracks are on, or a text for the room. */
type Said = { switches: Switches } | { text: string };

/** Joins a simulated room, in place of the service for real calls. Each browser has a direct connection to every other one. */
export const joinRoom: Join = ({ accessToken, roomName, tracks }, events) =>
  new Promise((resolve, reject) => {
    // Only the start of the origin changes, so http becomes ws and https becomes wss.
    const address = new URL('/_videoRoom', sandbox?.origin.replace(/^http/, 'ws'));
    address.search = String(new URLSearchParams({ token: accessToken, room: roomName }));
    const socket = new WebSocket(address);
    const peers = new Map<string, ReturnType<typeof meet>>();
    // The current state of the own tracks, kept here because it has to be sent to each participant
    // whose channel opens later.
    const switches: Switches = { audio: true, video: true };
    let hasJoined = false;
    let hasLeft = false;

    const meet = (participant: RoomParticipant, isCaller: boolean) => {
      const connection = new RTCPeerConnection();
      // Both sides create the channel with the same id, so neither has to wait for the other to
      // announce it. It must exist before the first offer, which then already covers it.
      const line = connection.createDataChannel('room', { negotiated: true, id: 0 });
      const theirs: Partial<Record<'audio' | 'video', RoomTrack & { media: MediaStreamTrack }>> = {};
      // Until the other browser reports its switches, both of its tracks count as on.
      let known: Switches = { audio: true, video: true };
      const pass = (signal: Signal) => socket.send(JSON.stringify({ to: participant.sid, signal }));
      // Drops what is said before the channel is open. Switches are sent again in `onopen`, but a
      // text is lost for this participant.
      const say = (said: Said) => line.readyState === 'open' && line.send(JSON.stringify(said));
      // Called both when a track arrives and when switches arrive, because either can come first.
      // The last known switch overrides the stored `enabled`.
      const reportTrack = (kind: 'audio' | 'video') => {
        const track = theirs[kind];
        if (track) events.onTrack(kind, participant, { ...track, enabled: known[kind] });
      };

      for (const track of [tracks.audio, tracks.video]) connection.addTrack(track);
      connection.ontrack = ({ track }) => {
        const kind = track.kind as 'audio' | 'video';
        // The id is built from the participant and the kind, so participant P1 has the tracks "P1
        // audio" and "P1 video".
        theirs[kind] = { trackSid: `${participant.sid} ${kind}`, enabled: true, media: track };
        reportTrack(kind);
      };
      connection.onicecandidate = ({ candidate }) => candidate && pass({ candidate: candidate.toJSON() });
      line.onopen = () => say({ switches });
      line.onmessage = ({ data }) => {
        const said: Said = JSON.parse(data);
        if ('text' in said) return events.onMessage(said.text, `${participant.sid} data`, participant);
        known = said.switches;
        reportTrack('audio');
        reportTrack('video');
      };

      const describe = async () => {
        // Without an argument, the browser creates an offer or an answer, whichever the state of
        // the connection calls for.
        await connection.setLocalDescription();
        pass({ description: connection.localDescription ?? undefined });
      };
      // Handles signals one after the other, because a candidate can't be added before its description.
      let steps = isCaller ? describe() : Promise.resolve();
      const hear = ({ description, candidate }: Signal) => {
        // A failed step is swallowed, so that the signals after it are still handled.
        steps = steps
          .then(async () => {
            if (candidate) await connection.addIceCandidate(candidate);
            if (!description) return;
            await connection.setRemoteDescription(description);
            // Only an offer needs a reply. Answering an answer would be an error, as the exchange
            // is then complete.
            if (description.type === 'offer') await describe();
          })
          .catch(() => undefined);
      };
      // Swaps the picture on the existing sender, so the browsers don't have to exchange
      // descriptions again.
      const replaceVideo = (track: MediaStreamTrack) =>
        connection
          .getSenders()
          .find((sender) => sender.track?.kind === 'video')
          ?.replaceTrack(track);
      return { say, hear, replaceVideo, close: () => connection.close() };
    };

    const leave = () => {
      // Must be set before the socket closes, otherwise `onclose` would treat leaving on purpose
      // as a lost connection.
      hasLeft = true;
      for (const peer of peers.values()) peer.close();
      peers.clear();
      socket.close();
    };
    const sayToAll = (said: Said) => {
      for (const peer of peers.values()) peer.say(said);
    };

    const toLink = (roomSid: string, participants: RoomParticipant[]): Link => ({
      roomName,
      roomSid,
      participants,
      setEnabled: (kind, isEnabled) => {
        switches[kind] = isEnabled;
        sayToAll({ switches });
      },
      replaceVideo: (track) => {
        // `meet` reads `tracks` for each new connection, so participants who arrive later get the
        // new camera too.
        tracks.video = track;
        for (const peer of peers.values()) peer.replaceVideo(track);
      },
      send: (text) => sayToAll({ text }),
      leave,
    });

    socket.onmessage = ({ data }) => {
      const message: RoomMessage = JSON.parse(data);
      if (message.type === 'joined') {
        hasJoined = true;
        // Code that awaits the link runs only after this handler has finished, when all the peers
        // below have been added.
        resolve(toLink(message.roomSid, message.participants));
        // The new participant calls those who are already in the room.
        for (const participant of message.participants) peers.set(participant.sid, meet(participant, true));
        return;
      }
      const { participant } = message;
      if (message.type === 'signal') return peers.get(participant.sid)?.hear(message.signal);
      if (message.type === 'arrived') {
        // The newcomer sends the offer, so this side only waits for it. If both called, their
        // offers would collide.
        peers.set(participant.sid, meet(participant, false));
        return events.onArrived(participant);
      }
      peers.get(participant.sid)?.close();
      peers.delete(participant.sid);
      events.onLeft(participant);
    };
    // Runs for refusals as well as for lost connections. Before joining, code 4001 rejects with
    // `invalidToken` and other codes with `connectionError`; after joining, the loss is reported
    // through `onLost`.
    socket.onclose = ({ code }) => {
      if (hasLeft) return;
      leave();
      if (hasJoined) events.onLost('connectionError');
      else reject(new RoomRefusal(code === 4001 ? 'invalidToken' : 'connectionError'));
    };
  });
