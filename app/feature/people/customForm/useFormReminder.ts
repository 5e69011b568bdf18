import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { showPromt } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchCustomFormDailyItem, remindOfCustomForm } from '@/feature/people/customForm/actions';
import { getFormToRemindOf } from '@/feature/people/customForm/selectors';

const { alert, fill, skip } = strings.customFormStrings;

/** Asks clients once, on the home screen, to fill in today's form. The business has to enable this. */
export const useFormReminder = () => {
  const dispatch = useDispatch();
  const form = useAppSelector(getFormToRemindOf);
  const isInFront = useIsInFront();
  const remind = useEffectEvent(() => {
    if (!form) return;
    const open = () => {
      dispatch(navigateTo(RouteNames.CustomForm, { id: String(form.id), date: form.date }));
      dispatch(inPlace(fetchCustomFormDailyItem(form.id, form.date)));
    };
    dispatch(remindOfCustomForm(form.id));
    dispatch(
      showPromt(alert.title, alert.message, [
        { text: skip, style: 'cancel' },
        { text: fill, onPress: open },
      ]),
    );
  });
  useEffect(() => {
    if (form && isInFront) remind();
  }, [form, isInFront]);
};
