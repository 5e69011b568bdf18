import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A participant. `identity` is their user id as a string. */
export type RoomParticipant = { sid: string; identity: string };
export type RoomTrack = { enabled: boolean; trackSid: string };
export type ConnectedRoom = { roomName: string; roomSid: string };

/** The reason why a room couldn't be joined or was lost. */
export type RoomFailure = 'connectionError' | 'invalidToken' | 'mediaBlocked';

/** The events of a video room. Each event is sent once, after the operation that caused it has returned. */
export type VideoRoomEvents = {
  onCameraReady: () => void;
  onRoomDidConnect: (room: ConnectedRoom & { participants: RoomParticipant[] }) => void;
  /** Called after every `disconnect`, and after the connection was permanently lost. */
  onRoomDidDisconnect: (event: { failure?: RoomFailure }) => void;
  onRoomDidFailToConnect: (event: { failure: RoomFailure }) => void;
  onRoomParticipantDidConnect: (event: { participant: RoomParticipant }) => void;
  onRoomParticipantDidDisconnect: (event: { participant: Pick<RoomParticipant, 'sid'> }) => void;
  /** Called when a track was added or switched on or off. `track` is missing if it was removed. */
  onVideoTrackChange: (event: { participant: Pick<RoomParticipant, 'sid'>; track?: RoomTrack }) => void;
  onAudioTrackChange: (event: { participant: Pick<RoomParticipant, 'sid'>; track?: RoomTrack }) => void;
  onDataTrackMessageReceived: (event: { message: string; trackSid: string; participant: RoomParticipant }) => void;
};

export type VideoRoomOperations = {
  /** Turns the camera on before the user joins the room. */
  startPreview: () => void;
  connect: (room: { accessToken: string; roomName: string }) => void;
  disconnect: () => void;
  setLocalVideoEnabled: (enabled: boolean) => void;
  setLocalAudioEnabled: (enabled: boolean) => void;
  flipCamera: () => void;
  /** Sends a text to all participants. */
  sendString: (message: string) => void;
};

/**
 * The props of the component through which the app uses video rooms. It renders nothing. While it is mounted, its `ref`
 * provides the operations. When it unmounts, it turns off the camera, the microphone and the connection.
 */
export type VideoRoomServiceProps = VideoRoomEvents & { ref?: Ref<VideoRoomOperations> };

/** The props of the view that shows the current user's camera. */
export type LocalVideoViewProps = { enabled: boolean; style?: StyleProp<ViewStyle> };

/** The props of the view that shows another participant's video. */
export type TwilioVideoParticipantViewProps = {
  trackIdentifier: { participantSid: string; videoTrackSid: string };
  scaleType?: 'fit' | 'fill';
  style?: StyleProp<ViewStyle>;
};
