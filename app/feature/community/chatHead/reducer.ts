import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  hideChatHead,
  releaseChatHead,
  talkingHeadHeight,
  talkingHeadPosition,
  updateTalkingHeadPosition,
} from '@/feature/community/chatHead/actions';
import type { TalkingHeadState } from '@/feature/community/chatHead/types';

const initialState: TalkingHeadState = { count: 0, position: 0 };

export const talkingHeadReducer = createReducer(
  initialState,
  (builder) => {
    builder
      .addCase(hideChatHead, (state) => {
        state.count += 1;
      })
      .addCase(releaseChatHead, (state) => {
        state.count -= 1;
      })
      .addCase(talkingHeadHeight, (state, { payload }) => {
        state.height = payload;
      })
      .addCase(talkingHeadPosition, (state, { payload }) => {
        state.position = payload;
      })
      .addCase(updateTalkingHeadPosition, (state, { payload }) => {
        state.offsetBottom = payload;
      });
  },
  'start',
);

/**
 * The state describes what is on screen, so it isn't stored. It survives a sign-out, because the closing screens still release
 * the chat head.
 */
export const persist: SlicePersistence<TalkingHeadState> = { notPersisted: true, survivesSignOut: true };
