import { createAction } from '@/core/store/action';
import type { CustomFormSource } from '@/feature/customForm/types';

export const openDailyCustomForm = createAction(
  'OPEN_DAILY_CUSTOM_FORM',
  (id: string, date: string, from: CustomFormSource) => ({ payload: { id, date, from } }),
);
