import { useEffectEvent, useLayoutEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useLeaveScreen } from '@/common/navigation/useLeaveScreen';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { useAppSelector } from '@/core/store/select';
import { fetchCustomFormDailyItem } from '@/feature/people/customForm/actions';
import { getDailyCustomForm, isCustomFormInProgress } from '@/feature/people/customForm/selectors';

/** Returns the form of a screen, and `leave`, which asks before it discards entries. */
export const useDailyCustomForm = ({ id, date }: { id: string; date: string }) => {
  const dispatch = useDispatch();
  const form = useWhileLeaving(useAppSelector(getDailyCustomForm(id)));
  const inProgress = useAppSelector(isCustomFormInProgress(id));
  const load = () => dispatch(fetchCustomFormDailyItem(id, date));
  // After a restart, the app can open this screen before the form has been loaded.
  const loadIfUnknown = useEffectEvent(() => {
    if (!form && !inProgress) load();
  });
  useLayoutEffect(() => loadIfUnknown(), []);

  return { form, inProgress, load, leave: useLeaveScreen() };
};
