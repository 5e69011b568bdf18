import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchCalendarList, selectCalendar, showCalendarPicker } from '@/feature/schedule/calendarSync/actions';
import { isCalendarGranted, requestCalendarPermissions } from '@/feature/schedule/calendarSync/permissions';
import { selectSuitableCalendars } from '@/feature/schedule/calendarSync/selectors';
import { NO_CALENDAR } from '@/feature/schedule/calendarSync/types';
import { images } from '@/feature/signIn/loginSequence/images';
import { alert } from '@/platform/alert/alert';
import { OnBoardingExtraButton } from '@/ui/launch/onboarding/OnBoardingExtraButton';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { accessDenied, actionSheetTitle, actionStrings } = strings.calendarSync;

/**
 * Lets the user select the phone calendar for their appointments. Returns the action of the main button, and the current
 * selection.
 */
export const useCalendarStep = (leave: () => void) => {
  const dispatch = useDispatch();
  const theme = useTheme();
  const showActionSheetWithOptions = useActionSheet();
  const calendars = useAppSelector(selectSuitableCalendars);
  const { selectedCalendar, showPicker } = useAppSelector((state) => state.calendarSync);

  const pick = useEffectEvent(
    buildActionSheet(
      [
        {
          option: actionStrings.off,
          action: () => {
            dispatch(selectCalendar(NO_CALENDAR));
            leave();
          },
        },
        ...calendars.map((calendar) => ({
          option: calendar.title,
          action: () => dispatch(selectCalendar(calendar)),
        })),
        { option: strings.moreMenu.cancel, action: () => dispatch(showCalendarPicker(false)) },
      ],
      showActionSheetWithOptions,
      actionSheetTitle,
    ),
  );
  useEffect(() => {
    if (showPicker) pick();
  }, [showPicker]);

  const choose = () => dispatch(fetchCalendarList({ showPicker: true }));
  const turnOnCalendarSync = () =>
    requestCalendarPermissions((...statuses) => {
      if (!isCalendarGranted(statuses)) {
        const { title, description: message } = accessDenied;
        alert.show({ title, message, buttons: [{ text: actionStrings.ok, onPress: leave }] });
      } else if (selectedCalendar.id) leave();
      else choose();
    });

  const choice = selectedCalendar.id && (
    <OnBoardingExtraButton icon={images.calendar} onPress={choose} text={selectedCalendar.title} theme={theme} />
  );
  return { turnOnCalendarSync, choice };
};
