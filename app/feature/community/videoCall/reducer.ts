import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  cleanUpVideoRoom,
  setAppointmentID,
  setVideoRoomInfo,
  setVideoRoomState,
} from '@/feature/community/videoCall/actions';
import { RoomState, type VideoCallState } from '@/feature/community/videoCall/types';

export const persist: SlicePersistence<VideoCallState> = { notPersisted: true };

const initialState: VideoCallState = { data: { roomState: RoomState.Connecting } };

export const videoCallReducer = createReducer(initialState, (on) => {
  on.addCase(setAppointmentID, ({ data: { roomState } }, { payload }) => ({ data: { roomState, ...payload } }))
    .addCase(setVideoRoomState, (state, { payload }) => {
      state.data.roomState = payload.roomState;
    })
    .addCase(setVideoRoomInfo, ({ data }, { payload }) => ({ data: { ...data, ...payload } }))
    .addCase(cleanUpVideoRoom, () => initialState);
});
