/*
 * Sends the client to the place where meals are tracked, as the saved preference says. A
 * preference for a partner app leads to its redirect, and one for this app opens the meal tabs
 * with the menu's days and repeat options. Without a known preference, an action sheet offers the
 * partner apps, and a dialog then asks the user to connect the chosen one.
 */
import { use } from 'react';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { onlyClientsTrackMealAlert } from '@/feature/nutrition/mealTracker/alerts';
import { redirectToFitbit, redirectToMFP } from '@/feature/progress/healthSync/actions';
import { menuClose } from '@/feature/schedule/addMenu/actions';
import { menuDates } from '@/feature/schedule/addMenu/selectors';
import { alert } from '@/platform/alert/alert';
import { DatePickerContext } from '@/ui/pickers/repeat/DatePickerContext';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';

const { dialog, fitbit, myFitnessPal, trackFitbit, trackMFP, trackWithQM } = strings.connectApps;

/**
 * The keys are the values that a saved preference is compared with, so a matching preference finds
 * its redirect directly.
 */
const partners = {
  [trackMFP]: { name: myFitnessPal, redirect: redirectToMFP },
  [trackFitbit]: { name: fitbit, redirect: redirectToFitbit },
};

/**
 * Returns the handler for a press on "meals" in the add menu. Opens the app in which the client tracks meals: this app, or
 * another company's app. The user has to connect that other app first.
 */
export const useMealsPress = () => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const dates = useAppSelector(menuDates);
  const isTrainer = useAppSelector(User.isTrainer);
  const { nutritionTrackingPerference: preference } = useAppSelector((state) => User.settings(state));
  const { options } = use(DatePickerContext);
  const closeMenu = () => dispatch(menuClose());

  // The menu stays open behind the dialog until a button is pressed. Both buttons close it, and
  // only the second one goes on to the partner app.
  const promptConnectApp = (key: keyof typeof partners) => {
    const { name, redirect } = partners[key];
    const connect = () => {
      closeMenu();
      dispatch(redirect());
    };
    alert.show({
      title: dialog.syncTitle(name),
      message: dialog.syncMessage(name),
      buttons: [
        { text: dialog.notNow, style: 'cancel', onPress: closeMenu },
        { text: dialog.goToSetting, onPress: connect },
      ],
      cancelable: false,
    });
  };

  return () => {
    // Trainers only get the alert. The return comes before the usage event, so their presses
    // aren't counted as added meals.
    if (isTrainer) return onlyClientsTrackMealAlert();
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MENU_ADD_MEAL));
    if (preference === trackFitbit || preference === trackMFP) {
      closeMenu();
      dispatch(partners[preference].redirect());
    } else if (preference === trackWithQM) {
      closeMenu();
      dispatch(openAddMealTabs(dates, options));
    } else {
      // The order must match the first options of the sheet, because the pressed index is looked
      // up here. Index 0 and 1 give an app. Index 2 is the cancel button, for which `apps[2]` is
      // undefined, so the menu just closes.
      const apps = [trackMFP, trackFitbit] as const;
      showActionSheet(
        {
          title: dialog.selectAppTitle,
          options: [myFitnessPal, fitbit, strings.moreMenu.cancel],
          cancelButtonIndex: apps.length,
        },
        (index) => (apps[index] ? promptConnectApp(apps[index]) : closeMenu()),
        closeMenu,
      );
    }
  };
};
