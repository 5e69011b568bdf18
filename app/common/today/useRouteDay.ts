import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useOpenedDay } from '@/common/today/useOpenedDay';

/**
 * The day that a screen was opened with as its `date`, and how it goes on with `useOpenedDay`. The route goes on with it: whatever
 * loads what is open reads the day there.
 */
export const useRouteDay = (opened: string, hasUnsaved?: boolean) => {
  const navigation = useContext(NavigationContext);
  const date = useOpenedDay(opened, hasUnsaved);
  useEffect(() => {
    if (date !== opened) navigation?.setParams({ date });
  }, [date, opened, navigation]);
  return date;
};
