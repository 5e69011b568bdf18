import type { ConnectedRoom, RoomParticipant, RoomTrack } from '@/platform/videoRoom/types';

export const RoomState = {
  GettingRoomToken: 'GettingRoomToken',
  /** In the lobby. */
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

/** What participants tell each other. */
export const DataTrackType = { muteAll: 'muteAll', noAction: 'noAction' } as const;
export type DataTrackType = (typeof DataTrackType)[keyof typeof DataTrackType];

/** What is shown before and after a call. Their texts go by these names, and those of failures by the failure's. */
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

/** Where the clock stands against the appointment's times. At `END` the call ends by itself. */
export const TIMER_STATE = { BEFORE: 'before', DURING: 'during', AFTER: 'after', END: 'end' } as const;
export type TimerState = (typeof TIMER_STATE)[keyof typeof TIMER_STATE];

type VideoCallData = {
  roomState: RoomState;
  /** The appointment whose call it is. */
  appointmentID?: number;
  /** What lets the user into the room. Missing until the trainer has joined. */
  token?: string;
  room?: string;
};

/** The one call of the moment. Filled by the call's epics and the room, and never kept on the device: it holds a key. */
export type VideoCallState = { data: VideoCallData };

export type VideoCallRating = {
  appointmentID?: number;
  twilioRoom?: Partial<ConnectedRoom>;
  rating: number;
  feedback?: string;
};

/** What the room is doing while the call's screen is open. Its owner is that screen; the room's connection fills it. */
export type VideoRoomRecord = {
  enableLocalVideo: boolean;
  enableLocalAudio: boolean;
  /** The own camera has shown a picture. Nobody joins before. */
  cameraReady: boolean;
  /** Missing while there is no connection. */
  room?: ConnectedRoom;
  /** The others and their tracks, by the participant's sid. */
  remoteParticipants: Partial<Record<string, RoomParticipant>>;
  videoTracks: Partial<Record<string, RoomTrack>>;
  audioTracks: Partial<Record<string, RoomTrack>>;
  localParticipant?: RoomParticipant;
  /** The call that was joined last, for what is said of it once it is over. */
  lastCall?: { room: ConnectedRoom; appointmentID?: number };
  /** The audio device that the user has chosen, by its name. */
  outputDevice?: string;
  /** When the room connected and disconnected, as the server writes times. */
  joinTimestamp?: string;
  leaveTimestamp?: string;
  /** Why there is no connection, for what is shown after the call. */
  disconnectReason?: DisconnectReason;

  setupPreview: () => void;
  connectToRoom: () => void;
  onSetLocalAudio: (enabled: boolean) => void;
  onSetLocalVideo: (enabled: boolean) => void;
  flipCamera: () => void;
  sendDataTrack: (type: DataTrackType) => void;
  /** Without a reason the user has hung up. */
  disconnectFromRoom: (reason?: DisconnectReason) => void;
  /** Closes the call's screen and forgets the call. */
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
