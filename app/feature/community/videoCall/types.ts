import type { ConnectedRoom, RoomParticipant, RoomTrack } from '@/platform/videoRoom/types';

export const RoomState = {
  GettingRoomToken: 'GettingRoomToken',
  /** The user is in the lobby. */
  Preview: 'Preview',
  Connecting: 'Connecting',
  Connected: 'Connected',
  Disconnecting: 'Disconnecting',
  Disconnected: 'Disconnected',
  Error: 'Error',
} as const;
export type RoomState = (typeof RoomState)[keyof typeof RoomState];

export const RoomError = {
  ConnectionError: 'connectionError',
  InvalidToken: 'invalidToken',
  MediaBlocked: 'mediaBlocked',
} as const;
export type RoomError = (typeof RoomError)[keyof typeof RoomError];

export const DisconnectReason = { SessionEnded: 'sessionEnded', ...RoomError } as const;
export type DisconnectReason = (typeof DisconnectReason)[keyof typeof DisconnectReason];

export const RoomType = { OneOnOne: 'oneOnOne', Group: 'group' } as const;
export type RoomType = (typeof RoomType)[keyof typeof RoomType];

/** The types of messages between participants. */
export const DataTrackType = { muteAll: 'muteAll', noAction: 'noAction' } as const;
export type DataTrackType = (typeof DataTrackType)[keyof typeof DataTrackType];

/**
 * The messages before and after a call. Each value is also the key of the message's texts and, for a failure, the name of the
 * error.
 */
export const LOBBY_STATE = {
  CONNECTING: 'connecting',
  CALL_ENDED: 'callEnded',
  SESSION_ENDED: 'sessionEnded',
  RATING_SUBMITTED: 'ratingSubmitted',
  CONNECTION_ERROR: 'connectionError',
  INVALID_TOKEN: 'invalidToken',
  MEDIA_BLOCKED: 'mediaBlocked',
  CONNECTED: 'connected',
  PERMISSION_DENIED: 'permissionDenied',
  RATING_FEEDBACK: 'ratingFeedback',
} as const;
export type LobbyState = (typeof LOBBY_STATE)[keyof typeof LOBBY_STATE];

/** The current time in relation to the appointment. At `END`, the call ends automatically. */
export const TIMER_STATE = { BEFORE: 'before', DURING: 'during', AFTER: 'after', END: 'end' } as const;
export type TimerState = (typeof TIMER_STATE)[keyof typeof TIMER_STATE];

type VideoCallData = {
  roomState: RoomState;
  /** The appointment of the call. */
  appointmentID?: number;
  /** The access token for the room. Missing until the trainer has joined. */
  token?: string;
  room?: string;
};

/**
 * The current call. Changed by the call's epics and by the room. It is never stored on the device, because it contains an
 * access token.
 */
export type VideoCallState = { data: VideoCallData };

export type VideoCallRating = {
  appointmentID?: number;
  twilioRoom?: Partial<ConnectedRoom>;
  rating: number;
  feedback?: string;
};

/**
 * The state of the room while the screen of the call is open. The screen owns this state, and `VideoRoomProvider` updates it.
 */
export type VideoRoomRecord = {
  enableLocalVideo: boolean;
  enableLocalAudio: boolean;
  /** True once the user's camera has shown a picture. Nobody can join before that. */
  cameraReady: boolean;
  /** Missing if there is no connection. */
  room?: ConnectedRoom;
  /** The other participants and their tracks, by the participant's sid. */
  remoteParticipants: Partial<Record<string, RoomParticipant>>;
  videoTracks: Partial<Record<string, RoomTrack>>;
  audioTracks: Partial<Record<string, RoomTrack>>;
  localParticipant?: RoomParticipant;
  /** The last call that the user has joined, for its rating. */
  lastCall?: { room: ConnectedRoom; appointmentID?: number };
  /** The name of the audio device that the user has selected. */
  outputDevice?: string;
  /** When the room was connected and disconnected, in the server's format. */
  joinTimestamp?: string;
  leaveTimestamp?: string;
  /** Why the call has ended, for the message after it. */
  disconnectReason?: DisconnectReason;

  setupPreview: () => void;
  connectToRoom: () => void;
  onSetLocalAudio: (enabled: boolean) => void;
  onSetLocalVideo: (enabled: boolean) => void;
  flipCamera: () => void;
  sendDataTrack: (type: DataTrackType) => void;
  /** Ends the call. Without a reason, the user has ended it. */
  disconnectFromRoom: (reason?: DisconnectReason) => void;
  /** Closes the screen of the call and removes the call from the store. */
  exitVideoCall: () => void;
};

declare module '@/core/store/state' {
  interface RootState {
    videoCall: VideoCallState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    VideoCall: { appointmentID: number };
  }
}
