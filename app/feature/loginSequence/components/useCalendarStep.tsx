/*
 * Asks for calendar access, then either leaves the step or has the user pick a calendar. A press
 * doesn't open the list directly: `choose` dispatches a fetch with `showPicker: true`, and the
 * effect opens the action sheet when that flag is true in the store. Without access, an alert
 * leads out of the step.
 */
import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchCalendarList, selectCalendar, showCalendarPicker } from '@/feature/calendarSync/actions';
import { isCalendarGranted, requestCalendarPermissions } from '@/feature/calendarSync/permissions';
import { selectSuitableCalendars } from '@/feature/calendarSync/selectors';
import { NO_CALENDAR } from '@/feature/calendarSync/types';
import { images } from '@/feature/loginSequence/images';
import { alert } from '@/platform/alert/alert';
import { useActionSheet } from '@/ui/actionsheet/ActionSheetProvider';
import { buildActionSheet } from '@/ui/actionsheet/buildActionSheet';
import { OnBoardingExtraButton } from '@/ui/onboarding/OnBoardingExtraButton';

const { accessDenied, actionSheetTitle, actionStrings } = strings.calendarSync;

/** Lets the user choose the phone's calendar that shows their appointments: what the main button does, and the choice. */
export const useCalendarStep = (leave: () => void) => {
  const dispatch = useDispatch();
  const theme = useTheme();
  const showActionSheetWithOptions = useActionSheet();
  const calendars = useAppSelector(selectSuitableCalendars);
  const { selectedCalendar, showPicker } = useAppSelector((state) => state.calendarSync);

  // As an effect event it sees the calendars of the latest render, while the effect depends on
  // `showPicker` alone. A changed list therefore doesn't open the sheet again.
  const pick = useEffectEvent(
    buildActionSheet(
      [
        {
          option: actionStrings.off,
          // Turning the sync off completes the step, so this option leaves as well.
          action: () => {
            dispatch(selectCalendar(NO_CALENDAR));
            leave();
          },
        },
        ...calendars.map((calendar) => ({
          option: calendar.title,
          // Stays on the step. Once the selection has an id, `choice` shows its title, and the
          // next press of the main button leaves.
          action: () => dispatch(selectCalendar(calendar)),
        })),
        { option: strings.moreMenu.cancel, action: () => dispatch(showCalendarPicker(false)) },
      ],
      showActionSheetWithOptions,
      actionSheetTitle,
    ),
  );
  // Runs when the flag changes, so the flag must return to false before the sheet can open again.
  // Cancelling dispatches that.
  useEffect(() => {
    if (showPicker) pick();
  }, [showPicker]);

  const choose = () => dispatch(fetchCalendarList({ showPicker: true }));
  const turnOnCalendarSync = () =>
    requestCalendarPermissions((...statuses) => {
      // Access is checked first, so a calendar chosen earlier doesn't skip the alert.
      if (!isCalendarGranted(statuses)) {
        const { title, description: message } = accessDenied;
        alert.show({ title, message, buttons: [{ text: actionStrings.ok, onPress: leave }] });
      } else if (selectedCalendar.id) leave();
      else choose();
    });

  // Present only when the selected calendar has an id. Pressing it fetches the list again, so the
  // choice can be changed.
  const choice = selectedCalendar.id && (
    <OnBoardingExtraButton icon={images.calendar} onPress={choose} text={selectedCalendar.title} theme={theme} />
  );
  return { turnOnCalendarSync, choice };
};
