import * as Group from '@/common/group/selectors';
import { getToday } from '@/common/today/selectors';
import type { RootState } from '@/core/store/state';

export const shouldDisplayCustomForm = (state: RootState) =>
  Group.isCustomFormEnabled(state) && Group.isCustomFormOptIn(state);
export const shouldDisplayCustomFormInDevFeature = Group.isCustomFormInDevEnabled;

export const isCustomFormInProgress =
  (id: string) =>
  ({ customForm }: RootState) =>
    customForm.inProgress[id] ?? false;
export const getDailyCustomForm =
  (id: number | string) =>
  ({ customForm }: RootState) =>
    customForm.dailyCustomForm[id];
/** Returns today's form, unless the client has already been reminded of it. */
export const getFormToRemindOf = (state: RootState) => {
  const { due, remindedOf } = state.customForm;
  const isDue = due?.date === getToday(state) && due.id !== remindedOf;
  return isDue && shouldDisplayCustomForm(state) ? due : undefined;
};
