import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** `identity` is the participant's user id as text. */
export type RoomParticipant = { sid: string; identity: string };
export type RoomTrack = { enabled: boolean; trackSid: string };
export type ConnectedRoom = { roomName: string; roomSid: string };

/** Why a room couldn't be joined, or was lost. */
export type RoomFailure = 'connectionError' | 'invalidToken' | 'mediaBlocked';

/** Each comes once for what happened, after the operation that caused it. */
export type VideoRoomEvents = {
  onCameraReady: () => void;
  onRoomDidConnect: (room: ConnectedRoom & { participants: RoomParticipant[] }) => void;
  /** Follows every `disconnect`, and a connection that was lost for good. */
  onRoomDidDisconnect: (event: { failure?: RoomFailure }) => void;
  onRoomDidFailToConnect: (event: { failure: RoomFailure }) => void;
  onRoomParticipantDidConnect: (event: { participant: RoomParticipant }) => void;
  onRoomParticipantDidDisconnect: (event: { participant: Pick<RoomParticipant, 'sid'> }) => void;
  /** A track was added, switched, or is gone, when there is none. */
  onVideoTrackChange: (event: { participant: Pick<RoomParticipant, 'sid'>; track?: RoomTrack }) => void;
  onAudioTrackChange: (event: { participant: Pick<RoomParticipant, 'sid'>; track?: RoomTrack }) => void;
  onDataTrackMessageReceived: (event: { message: string; trackSid: string; participant: RoomParticipant }) => void;
};

export type VideoRoomOperations = {
  /** Turns the camera on, before the room is joined. */
  startPreview: () => void;
  connect: (room: { accessToken: string; roomName: string }) => void;
  disconnect: () => void;
  setLocalVideoEnabled: (enabled: boolean) => void;
  setLocalAudioEnabled: (enabled: boolean) => void;
  flipCamera: () => void;
  /** To everybody in the room. */
  sendString: (message: string) => void;
};

/**
 * The app's one way to rooms. It draws nothing: while it is mounted, its `ref` has the operations. With it go the camera,
 * the microphone and the connection.
 */
export type VideoRoomServiceProps = VideoRoomEvents & { ref?: Ref<VideoRoomOperations> };

/** The own camera. */
export type LocalVideoViewProps = { enabled: boolean; style?: StyleProp<ViewStyle> };

/** One remote participant's picture. */
export type TwilioVideoParticipantViewProps = {
  trackIdentifier: { participantSid: string; videoTrackSid: string };
  scaleType?: 'fit' | 'fill';
  style?: StyleProp<ViewStyle>;
};
