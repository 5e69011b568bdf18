import { useDispatch, useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { saveDraft } from '@/feature/community/messenger/actions/threadStore';
import { getDraft } from '@/feature/community/messenger/selectors/messages';
import type { Draft } from '@/feature/community/messenger/types';

/** Stores the draft at every key press, so that it survives the closing of the screen and a restart. */
export const useDraft = (threadId: number) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const readDraft = () => getDraft(threadId)(getState());
  return {
    readDraft,
    changeDraft: (change: Partial<Draft>) => dispatch(saveDraft(threadId, { ...readDraft(), ...change })),
  };
};
