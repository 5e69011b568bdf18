import { useAppSelector } from '@/core/store/select';
import { getVideoCall } from '@/feature/community/videoCall/selectors';
import { RoomState } from '@/feature/community/videoCall/types';
import { useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';

/** True if the user can join the room now. */
export const useEnableJoin = () => {
  const { cameraReady } = useVideoRoom();
  const { roomState, token, room } = useAppSelector(getVideoCall);
  const isOutside = roomState === RoomState.Preview || roomState === RoomState.Disconnected;
  return cameraReady && isOutside && Boolean(token && room);
};
