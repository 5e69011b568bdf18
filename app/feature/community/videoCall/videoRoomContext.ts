import { createContext, useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { setVideoRoomState } from '@/feature/community/videoCall/actions';
import { getVideoCall, getVideoCallAppointment } from '@/feature/community/videoCall/selectors';
import type { RoomState, VideoRoomRecord } from '@/feature/community/videoCall/types';
import { type ContextValue, createContextValue } from '@/ui/kit/contextValue/createContextValue';
import { useReadContextValue } from '@/ui/kit/contextValue/useContextValue';

const nothing = () => undefined;

export const defaultTwilioSetting: VideoRoomRecord = {
  enableLocalVideo: true,
  enableLocalAudio: true,
  cameraReady: false,
  remoteParticipants: {},
  videoTracks: {},
  audioTracks: {},
  setupPreview: nothing,
  connectToRoom: nothing,
  onSetLocalAudio: nothing,
  onSetLocalVideo: nothing,
  flipCamera: nothing,
  sendDataTrack: nothing,
  disconnectFromRoom: nothing,
  exitVideoCall: nothing,
};

/**
 * A context whose latest value can also be read by callbacks, even if their component hasn't rendered since the value changed.
 */
export const VideoRoomContext = createContext<ContextValue<VideoRoomRecord>>(createContextValue(defaultTwilioSetting));

export const useVideoRoom = () => useReadContextValue(VideoRoomContext);

export const useRoomState = () => {
  const dispatch = useDispatch();
  const { roomState } = useAppSelector(getVideoCall);
  const setRoomState = useCallback((next: RoomState) => void dispatch(setVideoRoomState(next)), [dispatch]);
  return [roomState, setRoomState] as const;
};

export const useVideoCallAppointment = () => useAppSelector(getVideoCallAppointment);
