import { useEffectEvent, useLayoutEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useLeaveScreen } from '@/common/navigation/useLeaveScreen';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { useAppSelector } from '@/core/store/select';
import { fetchCustomFormDailyItem } from '@/feature/people/customForm/actions';
import { getDailyCustomForm, isCustomFormInProgress } from '@/feature/people/customForm/selectors';

/** The form that a screen is about, and the way out of it, which asks about what was entered. */
export const useDailyCustomForm = ({ id, date }: { id: string; date: string }) => {
  const dispatch = useDispatch();
  const form = useWhileLeaving(useAppSelector(getDailyCustomForm(id)));
  const inProgress = useAppSelector(isCustomFormInProgress(id));
  const load = () => dispatch(fetchCustomFormDailyItem(id, date));
  // An app that was killed comes back to the screen without having read the form.
  const loadIfUnknown = useEffectEvent(() => {
    if (!form && !inProgress) load();
  });
  useLayoutEffect(() => loadIfUnknown(), []);

  return { form, inProgress, load, leave: useLeaveScreen() };
};
