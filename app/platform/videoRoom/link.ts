import type { ConnectedRoom, RoomFailure, RoomParticipant, RoomTrack } from './types';

/**
 * The events of a room in a browser. `media` is the picture or the sound of a track, and is missing until it has
 * loaded.
 */
export type LinkEvents = {
  onArrived: (participant: RoomParticipant) => void;
  onLeft: (participant: RoomParticipant) => void;
  onTrack: (
    kind: 'audio' | 'video',
    participant: RoomParticipant,
    track: RoomTrack & { media?: MediaStreamTrack },
  ) => void;
  onTrackGone: (kind: 'audio' | 'video', participant: RoomParticipant, trackSid: string) => void;
  onMessage: (message: string, trackSid: string, participant: RoomParticipant) => void;
  /** Called when the connection is permanently lost. */
  onLost: (failure: RoomFailure) => void;
};

type OwnTracks = { audio: MediaStreamTrack; video: MediaStreamTrack };

/** A browser's connection to a room. */
export type Link = ConnectedRoom & {
  participants: RoomParticipant[];
  /** Turns a track on or off, and tells the other participants. */
  setEnabled: (kind: 'audio' | 'video', isEnabled: boolean) => void;
  replaceVideo: (track: MediaStreamTrack) => void;
  send: (message: string) => void;
  leave: () => void;
};

type JoinRequest = { accessToken: string; roomName: string; tracks: OwnTracks };

/** The error for a room that the user couldn't join. */
export class RoomRefusal extends Error {
  constructor(readonly failure: RoomFailure) {
    super(failure);
  }
}

export type Join = (request: JoinRequest, events: LinkEvents) => Promise<Link>;
