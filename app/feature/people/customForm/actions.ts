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
  /** Of another user than the one in view, a single form is opened with `userID`. */
  (id: string, date: string, from: CustomFormSource, userID?: number) => ({ payload: { id, date, from, userID } }),
);
export const moveCustomFormDailyItem = createAction<MoveItem>('MOVE_CUSTOM_FORM_DAILY_ITEM');
/** The calendar has taken the form out already, so `seen` says what its user saw of it. */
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
/** Ends a deletion: the store forgets what the server has deleted. */
export const forgetDailyCustomForm = createAction<number | string>('customForm/deleteDailyCustomForm');
/** What the calendar says of today. */
export const setDueCustomForm = createAction<CustomFormState['due']>('customForm/setDueCustomForm');
/** The client has been asked to fill in this form. */
export const remindOfCustomForm = createAction<number>('customForm/remindOfCustomForm');
