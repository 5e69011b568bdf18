import { useCallback, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { useAppSelector } from '@/core/store/select';
import { fetchCustomFormDailyItem } from '@/feature/people/customForm/actions';
import { getDailyCustomForm, isCustomFormInProgress } from '@/feature/people/customForm/selectors';
import { useUnsaved } from '@/ui/form/useUnsaved';

/** The form that a screen is about, and the way out of it. What is entered stands in the business's page alone. */
export const useDailyCustomForm = ({ id, date }: { id: string; date: string }) => {
  const dispatch = useDispatch();
  const form = useWhileLeaving(useAppSelector(getDailyCustomForm(id)));
  const inProgress = useAppSelector(isCustomFormInProgress);
  const load = () => dispatch(fetchCustomFormDailyItem(id, date));
  // An app that was killed comes back to the screen without having read the form.
  const loadIfUnknown = useEffectEvent(() => {
    if (!form && !inProgress) load();
  });
  useLayoutEffect(() => loadIfUnknown(), []);

  const [isEntered, setEntered] = useState(false);
  const onInput = useCallback(() => setEntered(true), []);
  const leaveForm = useUnsaved(() => isEntered && !inProgress && form?.status !== 'tracked');
  const leave = () => leaveForm(() => dispatch(navigateBack()));
  return { form, inProgress, load, onInput, leave };
};
