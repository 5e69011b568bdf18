import { createAction } from '@/core/store/action';
import type { CustomFormSource } from '@/feature/people/customForm/types';
import type { MoveItem } from '@/feature/schedule/calendar/types';

export const openDailyCustomForm = createAction(
  'OPEN_DAILY_CUSTOM_FORM',
  (id: string, date: string, from: CustomFormSource) => ({ payload: { id, date, from } }),
);
export const moveCustomFormDailyItem = createAction<MoveItem>('MOVE_CUSTOM_FORM_DAILY_ITEM');
export const deleteDailyCustomForm = createAction(
  'DELETE_DAILY_CUSTOM_FORM',
  (dailyCustomFormId: number | string, removeFrom: CustomFormSource) => ({
    payload: { dailyCustomFormId, removeFrom },
  }),
);
