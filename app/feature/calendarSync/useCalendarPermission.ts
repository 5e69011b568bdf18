import { useEffect, useState } from 'react';
import {
  checkCalendarPermissions,
  isCalendarGranted,
  requestCalendarPermissions,
} from '@/feature/calendarSync/permissions';
import { appState } from '@/platform/appState/appState';

/** Asks for the phone's calendar, and follows what the user changes in the phone's settings. */
export const useCalendarPermission = () => {
  const [isGranted, setGranted] = useState(false);
  useEffect(() => {
    requestCalendarPermissions((...statuses) => {
      if (isCalendarGranted(statuses)) setGranted(true);
    });
    return appState.listen((state) => {
      if (state === 'active') checkCalendarPermissions((...statuses) => setGranted(isCalendarGranted(statuses)));
    });
  }, []);
  return isGranted;
};
