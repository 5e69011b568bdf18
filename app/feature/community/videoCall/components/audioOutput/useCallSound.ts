import { useContext, useEffect } from 'react';
import { RoomState } from '@/feature/community/videoCall/types';
import { useRoomState, VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import { audioOutput } from '@/platform/audioOutput/audioOutput';

/**
 * When the room opens, the lobby's output picker unmounts and turns off the phone's audio for calls. So this turns it on again
 * for the call, with the same output device.
 */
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
