import { createAction } from '@/core/store/action';
import type {
  CustomFormAnswer,
  CustomFormSource,
  CustomFormState,
  DailyCustomForm,
} from '@/feature/people/customForm/types';
import type { MoveItem, SeenItem } from '@/feature/schedule/calendar/types';

export const openDailyCustomForm = createAction(
  'OPEN_DAILY_CUSTOM_FORM',
  /** `userID` is the user to whom the form belongs. By default, this is the selected user. */
  (id: string, date: string, from: CustomFormSource, userID?: number) => ({ payload: { id, date, from, userID } }),
);
export const moveCustomFormDailyItem = createAction<MoveItem>('MOVE_CUSTOM_FORM_DAILY_ITEM');
/** Deletes a planned form. The calendar has already removed it, so `seen` contains the status that the user saw. */
export const deleteDailyCustomForm = createAction(
  'DELETE_DAILY_CUSTOM_FORM',
  (dailyCustomFormId: number | string, date: string, removeFrom: CustomFormSource, seen: SeenItem) => ({
    payload: { dailyCustomFormId, date, removeFrom, seen },
  }),
);
export const fetchCustomFormDailyItem = createAction(
  'FETCH_CUSTOM_FORM_DAILY_ITEM',
  (dailyCustomFormId: number | string, formDate: string) => ({ payload: { dailyCustomFormId, formDate } }),
);
export const submitCustomForm = createAction<{
  dailyCustomFormID: number | string;
  answers: CustomFormAnswer[];
  formDate: string;
}>('SUBMIT_CUSTOM_FORM');

export const setCustomFormInProgress = createAction(
  'customForm/setCustomFormInProgress',
  (id: string | number, inProgress: boolean) => ({ payload: { id, inProgress } }),
);
export const saveDailyCustomForm = createAction<{ id: number | string; dailyCustomForm: DailyCustomForm }>(
  'customForm/saveDailyCustomForm',
);
/** Removes a deleted form from the store. */
export const forgetDailyCustomForm = createAction<number | string>('customForm/deleteDailyCustomForm');
/** Stores the form that the client has to fill in today. */
export const setDueCustomForm = createAction<CustomFormState['due']>('customForm/setDueCustomForm');
/** Stores that the client was reminded of this form. */
export const remindOfCustomForm = createAction<number>('customForm/remindOfCustomForm');
