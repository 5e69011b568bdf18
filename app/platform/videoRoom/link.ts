import type { ConnectedRoom, RoomFailure, RoomParticipant, RoomTrack } from './types';

/** What a room tells the browser's service. A track comes with its `media` once that is there. */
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
  /** The connection is gone for good. */
  onLost: (failure: RoomFailure) => void;
};

type OwnTracks = { audio: MediaStreamTrack; video: MediaStreamTrack };

/** A connection to a room from the browser. */
export type Link = ConnectedRoom & {
  participants: RoomParticipant[];
  /** The track is on or off, which the others are told. */
  setEnabled: (kind: 'audio' | 'video', isEnabled: boolean) => void;
  replaceVideo: (track: MediaStreamTrack) => void;
  send: (message: string) => void;
  leave: () => void;
};

type JoinRequest = { accessToken: string; roomName: string; tracks: OwnTracks };

/** Why a room refused to be joined. */
export class RoomRefusal extends Error {
  constructor(readonly failure: RoomFailure) {
    super(failure);
  }
}

export type Join = (request: JoinRequest, events: LinkEvents) => Promise<Link>;
