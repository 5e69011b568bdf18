import { type TrackEventCbArgs, TwilioVideo } from '@twilio/video-react-native-sdk';
import { useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { keptRunning } from '@/platform/keptRunning/keptRunning';
import { system } from '@/platform/system/system';
import { isTokenRefused } from './refusals';
import type { RoomParticipant, VideoRoomServiceProps } from './types';

/** Limits the size of the video, because by default the library records in the largest format of the camera. */
const videoFormat = { width: 1280, height: 720, frameRate: 30 };
/** The library's error for a room without a token. */
const NO_TOKEN = 'Access token is required';

export const VideoRoomService = ({ ref, ...events }: VideoRoomServiceProps) => {
  const sdk = useRef<TwilioVideo>(null);
  const own = useRef({ isVideoOn: true, isAudioOn: true, isBackCamera: false });
  /** For each data track, the participant who sends on it. Needed because the messages don't contain the sender. */
  const senders = useRef(new Map<string, RoomParticipant>());

  /** Releases what keeps the app running during the call. */
  const letGo = useRef<() => void>(undefined);
  const disconnect = () => {
    sdk.current?.disconnect();
    letGo.current?.();
    letGo.current = undefined;
  };

  // When the library's component unmounts, it loses its room but leaves the camera and the connection on. So disconnect first.
  const hangUp = useEffectEvent(disconnect);
  useLayoutEffect(() => () => hangUp(), []);

  const getCamera = () => ({ cameraType: own.current.isBackCamera ? 'back' : 'front', videoFormat }) as const;
  /**
   * True while an iPhone's camera is being turned on. It always starts with the front camera, so the app must then change to
   * the back camera if the user had chosen that one.
   */
  const beginsInFront = useRef(false);
  const turnCamera = (isOn: boolean) => {
    beginsInFront.current = isOn && system.isIOS;
    sdk.current?.setLocalVideoEnabled(isOn);
  };
  useImperativeHandle(ref, () => ({
    startPreview() {
      // Only this call lets the app choose Android's camera, otherwise it would be the back one. Without an access token, the
      // call joins no room.
      if (system.isAndroid) sdk.current?.connect({ ...getCamera(), accessToken: '', enableAudio: false });
      // On an iPhone, the preview starts with the front camera.
      else own.current.isBackCamera = false;
      turnCamera(true);
    },
    connect(room) {
      senders.current.clear();
      const { isVideoOn, isAudioOn } = own.current;
      letGo.current ??= keptRunning.beginCall();
      beginsInFront.current = false;
      sdk.current?.connect({
        ...room,
        ...getCamera(),
        enableAudio: isAudioOn,
        enableVideo: isVideoOn,
        enableDataTrack: true,
      });
    },
    disconnect,
    setLocalVideoEnabled(enabled) {
      own.current.isVideoOn = enabled;
      turnCamera(enabled);
    },
    setLocalAudioEnabled(enabled) {
      own.current.isAudioOn = enabled;
      sdk.current?.setLocalAudioEnabled(enabled);
    },
    flipCamera: () => sdk.current?.flipCamera(),
    sendString: (message) => sdk.current?.sendString(message),
  }));

  const changeVideo = ({ participant, track }: TrackEventCbArgs) => events.onVideoTrackChange({ participant, track });
  const changeAudio = ({ participant, track }: TrackEventCbArgs) => events.onAudioTrackChange({ participant, track });
  return (
    <TwilioVideo
      onCameraDidStart={() => {
        if (!own.current.isVideoOn) turnCamera(false);
        if (beginsInFront.current && own.current.isBackCamera) sdk.current?.flipCamera();
        beginsInFront.current = false;
        events.onCameraReady();
      }}
      onCameraInterruptionEnded={() => {
        // Turn the camera on again if it was on, because Android turns it off when the user leaves the app.
        if (system.isAndroid) turnCamera(own.current.isVideoOn);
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
        // Disconnect also after a room was lost or closed, because Android's library leaves the camera and the microphone on.
        if (error) disconnect();
        events.onRoomDidDisconnect({ failure: error && 'connectionError' });
      }}
      onRoomDidFailToConnect={({ error, code }: { error: unknown; code?: number }) => {
        if (error === NO_TOKEN) return;
        disconnect();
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
