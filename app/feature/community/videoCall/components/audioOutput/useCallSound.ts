import { useContext, useEffect } from 'react';
import { RoomState } from '@/feature/community/videoCall/types';
import { useRoomState, VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import { audioOutput } from '@/platform/audioOutput/audioOutput';

/**
 * Turns on the phone's audio for calls, with the output device that the user selected in the lobby. This is necessary because
 * the lobby's output picker turns the audio off when the room opens and the picker unmounts.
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
