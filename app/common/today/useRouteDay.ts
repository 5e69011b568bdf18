import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useOpenedDay } from '@/common/today/useOpenedDay';

/**
 * The same as `useOpenedDay`, for a screen with a `date` in its params. Also updates the params, since epics read the day from
 * there when they reload the screen.
 */
export const useRouteDay = (opened: string, hasUnsaved?: boolean) => {
  const navigation = useContext(NavigationContext);
  const date = useOpenedDay(opened, hasUnsaved);
  useEffect(() => {
    if (date !== opened) navigation?.setParams({ date });
  }, [date, opened, navigation]);
  return date;
};
