import type { TargetDetail } from '@/common/workouts/types';
import { createAction } from '@/core/store/action';
import type { MoveItem } from '@/feature/calendar/types';

type CardioChange = { status: 'scheduled' | 'tracked' };

export const openCardio = createAction('OPEN_CARDIO', (id: string, date: string) => ({ payload: { id, date } }));
/** Plans an activity for these days. Of a single one that has come it is opened, for its stats when it is done already. */
export const addCardio = createAction(
  'ADD_CARDIO',
  (dates: string[], exerciseId: number, targetDetail?: TargetDetail, markAsComplete = false) => ({
    payload: { dates, exerciseId, targetDetail, markAsComplete },
  }),
);
export const moveCardio = createAction('MOVE_CARDIO', (item: MoveItem) => ({ payload: { item } }));
export const deleteCardio = createAction('DELETE_CARDIO', (id: number | string) => ({ payload: { id } }));
/** Marks an activity as done, or as planned again. */
export const changeStatus = createAction('CHANGE_STATUS', (id: number | string, data: CardioChange) => ({
  payload: { id, data },
}));
