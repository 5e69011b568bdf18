/*
 * Connects the video service with the state of the call. On mount, it puts functions such as
 * `connectToRoom` and `disconnectFromRoom` into the context, and these reach the service through a
 * ref. In the other direction, the service's events update the participants, the tracks and the
 * room state, and send the analytics events for joining and ending. The handlers read the context
 * with `getValue` when an event arrives, so they build on the latest value and not on that of an
 * earlier render.
 */
import { useContext, useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { useDataTrack } from '@/feature/community/videoCall/components/room/dataTrack';
import { getVideoCall } from '@/feature/community/videoCall/selectors';
import { type DisconnectReason, RoomState, type VideoRoomRecord } from '@/feature/community/videoCall/types';
import {
  useRoomState,
  useVideoCallAppointment,
  VideoRoomContext,
} from '@/feature/community/videoCall/videoRoomContext';
import type { RoomParticipant, RoomTrack, VideoRoomOperations } from '@/platform/videoRoom/types';
import { VideoRoomService } from '@/platform/videoRoom/VideoRoomService';

type Props = {
  /** Merges the given fields into the context's value. */
  onContextChange: (change: Partial<VideoRoomRecord>) => void;
};

type BySid<Value> = Partial<Record<string, Value>>;
/**
 * Returns a copy without the entry of `sid` and leaves the given record as it is. If there is no
 * such entry, the copy has the same content.
 */
const without = <Value,>(all: BySid<Value>, sid: string): BySid<Value> => {
  const { [sid]: _gone, ...others } = all;
  return others;
};
/**
 * A missing track means that the participant has none now, so the entry is removed. There is one
 * entry for each participant: a new track for `P5` replaces the old one.
 */
const withTrack = (all: BySid<RoomTrack>, sid: string, track?: RoomTrack) =>
  track ? { ...all, [sid]: track } : without(all, sid);

/** Controls the room while the screen of the call is open, and reports its events. */
export const VideoRoomProvider = ({ onContextChange }: Props) => {
  const dispatch = useDispatch();
  const service = useRef<VideoRoomOperations>(null);
  const { getValue } = useContext(VideoRoomContext);
  const [, setRoomState] = useRoomState();
  const { token, room: roomName } = useAppSelector(getVideoCall);
  const appointment = useVideoCallAppointment();
  const ownID = useAppSelector((state) => User.id(state, true));
  const [, receiveMessage] = useDataTrack();

  // Identities are user IDs in the form of strings, so they are converted before the comparison.
  // With the own ID 11, the identity `'11'` is the user's own.
  const isOther = ({ identity }: RoomParticipant) => Number(identity) !== ownID;

  /**
   * Reports the end of the call to analytics. Several events may end the same call, but only the first one is reported, because
   * `room` is removed here.
   */
  const endCall = () => {
    // These values must be read before the change below, which removes `room`.
    const { room, joinTimestamp, lastCall } = getValue();
    if (!room) return;
    const leaveTimestamp = getAPIFormattedDateTime(new Date(), true);
    // The last argument keeps the fraction: a call of 90 seconds lasts 1.5 minutes, not 1.
    const minutes = dayjs(leaveTimestamp).diff(joinTimestamp, 'minute', true);
    onContextChange({ room: undefined, leaveTimestamp, remoteParticipants: {}, videoTracks: {}, audioTracks: {} });
    const { appointmentID } = lastCall ?? {};
    dispatch(qlUsageThrowEvent(EVENT_ACTION.VIDEO_CALL_END, { ...room, appointmentID, minutes }));
  };

  // An effect event, so that the function stored in the context once at mount still sees the token
  // and room name of the latest render. Without both of them, nothing happens and the room state
  // stays as it is. A reason left by an earlier call is cleared first.
  const connect = useEffectEvent(() => {
    if (!token || !roomName) return;
    onContextChange({ disconnectReason: undefined });
    setRoomState(RoomState.Connecting);
    service.current?.connect({ accessToken: token, roomName });
  });
  // Stores the reason before the service disconnects. The handler of the disconnection replaces it
  // only if the service reports a failure. The end of the call isn't reported here, but when the
  // service has disconnected or the provider unmounts.
  const leave = useEffectEvent((reason?: DisconnectReason) => {
    onContextChange({ disconnectReason: reason });
    setRoomState(RoomState.Disconnecting);
    service.current?.disconnect();
  });
  // These functions are created only once. They must not use values of the first render directly,
  // so they go through the ref or through the effect events above. The two setters tell the
  // service first and then record the same value in the context.
  const prepare = useEffectEvent(() =>
    onContextChange({
      setupPreview: () => service.current?.startPreview(),
      connectToRoom: () => connect(),
      onSetLocalAudio: (enableLocalAudio) => {
        service.current?.setLocalAudioEnabled(enableLocalAudio);
        onContextChange({ enableLocalAudio });
      },
      onSetLocalVideo: (enableLocalVideo) => {
        service.current?.setLocalVideoEnabled(enableLocalVideo);
        onContextChange({ enableLocalVideo });
      },
      flipCamera: () => service.current?.flipCamera(),
      sendDataTrack: (type) => service.current?.sendString(JSON.stringify({ type })),
      disconnectFromRoom: (reason) => leave(reason),
    }),
  );
  const endOnLeaving = useEffectEvent(endCall);
  // Runs once for each mount. The cleanup reports a call that is still running when the screen
  // closes. If the call has already ended, `room` is gone and `endCall` does nothing.
  useEffect(() => {
    prepare();
    return () => endOnLeaving();
  }, []);

  return (
    <VideoRoomService
      onAudioTrackChange={({ participant, track }) =>
        onContextChange({ audioTracks: withTrack(getValue().audioTracks, participant.sid, track) })
      }
      onCameraReady={() => onContextChange({ cameraReady: true })}
      onDataTrackMessageReceived={receiveMessage}
      onRoomDidConnect={({ participants, roomName, roomSid }) => {
        const room = { roomName, roomSid };
        setRoomState(RoomState.Connected);
        // `lastCall` keeps the appointment's ID from the moment of joining, because the store may
        // already have forgotten the appointment when the call ends. The list of participants can
        // contain the user, who is filtered out here.
        onContextChange({
          room,
          remoteParticipants: Object.fromEntries(participants.filter(isOther).map((one) => [one.sid, one])),
          joinTimestamp: getAPIFormattedDateTime(new Date(), true),
          lastCall: { room, appointmentID: appointment?.id },
        });
        dispatch(qlUsageThrowEvent(EVENT_ACTION.VIDEO_CALL_JOIN, { appointmentID: appointment?.id }));
      }}
      onRoomDidDisconnect={({ failure }) => {
        // Reports the end first. Without a failure, the reason that `leave` has stored stays in
        // place.
        endCall();
        if (failure) onContextChange({ disconnectReason: failure });
        setRoomState(RoomState.Disconnected);
      }}
      onRoomDidFailToConnect={({ failure }) => {
        onContextChange({ disconnectReason: failure });
        setRoomState(RoomState.Error);
      }}
      onRoomParticipantDidConnect={({ participant }) => {
        if (!isOther(participant)) return;
        onContextChange({ remoteParticipants: { ...getValue().remoteParticipants, [participant.sid]: participant } });
      }}
      onRoomParticipantDidDisconnect={({ participant: { sid } }) => {
        // The tracks are removed together with the participant, so that none remain for somebody
        // who has left.
        const { remoteParticipants, videoTracks, audioTracks } = getValue();
        onContextChange({
          remoteParticipants: without(remoteParticipants, sid),
          videoTracks: without(videoTracks, sid),
          audioTracks: without(audioTracks, sid),
        });
      }}
      onVideoTrackChange={({ participant, track }) =>
        onContextChange({ videoTracks: withTrack(getValue().videoTracks, participant.sid, track) })
      }
      ref={service}
    />
  );
};
