import { type TrackEventCbArgs, TwilioVideo } from '@twilio/video-react-native-sdk';
import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { isTokenRefused } from './refusals';
import type { RoomParticipant, VideoRoomServiceProps } from './types';

export const VideoRoomService = ({ ref, ...events }: VideoRoomServiceProps) => {
  const sdk = useRef<TwilioVideo>(null);
  const own = useRef({ isVideoOn: true, isAudioOn: true, isBackCamera: false });
  /** Who sends on a data track, which its messages don't say. */
  const senders = useRef(new Map<string, RoomParticipant>());

  // The library lets go of its room when it is taken away, and would leave the camera and the connection running.
  useLayoutEffect(() => () => sdk.current?.disconnect(), []);

  useImperativeHandle(ref, () => ({
    startPreview: () => void sdk.current?.setLocalVideoEnabled(true),
    connect(room) {
      senders.current.clear();
      const { isVideoOn, isAudioOn, isBackCamera } = own.current;
      sdk.current?.connect({
        ...room,
        cameraType: isBackCamera ? 'back' : 'front',
        enableAudio: isAudioOn,
        enableVideo: isVideoOn,
        enableDataTrack: true,
      });
    },
    disconnect: () => sdk.current?.disconnect(),
    setLocalVideoEnabled(enabled) {
      own.current.isVideoOn = enabled;
      sdk.current?.setLocalVideoEnabled(enabled);
    },
    setLocalAudioEnabled(enabled) {
      own.current.isAudioOn = enabled;
      sdk.current?.setLocalAudioEnabled(enabled);
    },
    flipCamera: () => sdk.current?.flipCamera(),
    sendString: (message) => sdk.current?.sendString(message),
  }));

  /** When a room is lost or closed to the user, Android's library leaves the camera and the microphone on. */
  const turnOff = () => sdk.current?.disconnect();

  const changeVideo = ({ participant, track }: TrackEventCbArgs) => events.onVideoTrackChange({ participant, track });
  const changeAudio = ({ participant, track }: TrackEventCbArgs) => events.onAudioTrackChange({ participant, track });
  return (
    <TwilioVideo
      onCameraDidStart={() => {
        if (!own.current.isVideoOn) sdk.current?.setLocalVideoEnabled(false);
        events.onCameraReady();
      }}
      onCameraSwitched={({ isBackCamera }) => {
        own.current.isBackCamera = isBackCamera;
      }}
      onDataTrackMessageReceived={({ message, trackSid }) => {
        const participant = senders.current.get(trackSid);
        if (message && participant) events.onDataTrackMessageReceived({ message, trackSid, participant });
      }}
      onParticipantAddedAudioTrack={changeAudio}
      onParticipantAddedDataTrack={({ participant, track }) => senders.current.set(track.trackSid, participant)}
      onParticipantAddedVideoTrack={changeVideo}
      onParticipantDisabledAudioTrack={changeAudio}
      onParticipantDisabledVideoTrack={changeVideo}
      onParticipantEnabledAudioTrack={changeAudio}
      onParticipantEnabledVideoTrack={changeVideo}
      onParticipantRemovedAudioTrack={({ participant }) => events.onAudioTrackChange({ participant })}
      onParticipantRemovedVideoTrack={({ participant }) => events.onVideoTrackChange({ participant })}
      onRoomDidConnect={events.onRoomDidConnect}
      onRoomDidDisconnect={({ error }) => {
        if (error) turnOff();
        events.onRoomDidDisconnect({ failure: error && 'connectionError' });
      }}
      onRoomDidFailToConnect={({ code }: { error: unknown; code?: number }) => {
        turnOff();
        events.onRoomDidFailToConnect({ failure: isTokenRefused(code) ? 'invalidToken' : 'connectionError' });
      }}
      onRoomParticipantDidConnect={events.onRoomParticipantDidConnect}
      onRoomParticipantDidDisconnect={events.onRoomParticipantDidDisconnect}
      ref={sdk}
      style={styles.nothing}
    />
  );
};

const styles = StyleSheet.create({ nothing: { position: 'absolute', width: 0, height: 0 } });
