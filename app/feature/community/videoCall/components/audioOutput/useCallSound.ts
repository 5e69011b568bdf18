import { useContext, useEffect } from 'react';
import { RoomState } from '@/feature/community/videoCall/types';
import { useRoomState, VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import { audioOutput } from '@/platform/audioOutput/audioOutput';

/** The lobby's picker takes the phone's sound with it when the room opens. The call has it from then on, where it was sent. */
export const useCallSound = () => {
  const { getValue } = useContext(VideoRoomContext);
  const isConnected = useRoomState()[0] === RoomState.Connected;
  useEffect(() => {
    if (!isConnected) return;
    const { outputDevice } = getValue();
    if (outputDevice) audioOutput.setDevice(outputDevice);
    audioOutput.activate();
    return audioOutput.deactivate;
  }, [isConnected, getValue]);
};
