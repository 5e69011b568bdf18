import * as Group from '@/common/group/selectors';
import type { RootState } from '@/core/store/state';

export const shouldDisplayCustomForm = (state: RootState) =>
  Group.isCustomFormEnabled(state) && Group.isCustomFormOptIn(state);
export const shouldDisplayCustomFormInDevFeature = Group.isCustomFormInDevEnabled;

export const isCustomFormInProgress = ({ customForm }: RootState) => customForm.inProgress;
export const getDailyCustomForm =
  (id: number | string) =>
  ({ customForm }: RootState) =>
    customForm.dailyCustomForm[id];
