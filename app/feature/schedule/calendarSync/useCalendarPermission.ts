import { useEffect, useState } from 'react';
import {
  checkCalendarPermissions,
  isCalendarGranted,
  requestCalendarPermissions,
} from '@/feature/schedule/calendarSync/permissions';
import { appState } from '@/platform/appState/appState';

/**
 * Asks for access to the phone's calendar, and checks again when the user returns from the phone's settings. Returns
 * `undefined` until the user has answered.
 */
export const useCalendarPermission = () => {
  const [isGranted, setGranted] = useState<boolean>();
  useEffect(() => {
    const follow = (...statuses: string[]) => setGranted(isCalendarGranted(statuses));
    requestCalendarPermissions(follow);
    return appState.listen((state) => {
      if (state === 'active') checkCalendarPermissions(follow);
    });
  }, []);
  return isGranted;
};
