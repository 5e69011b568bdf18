import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getTrackingPreference } from '@/feature/nutrition/mealTracker/selectors/settings';
import { alert } from '@/platform/alert/alert';

/** Returns a function that says in which app the client tracks meals, with a link to the settings. */
export const useCannotManageQMMealAlert = () => {
  const dispatch = useDispatch();
  const preference = useAppSelector(getTrackingPreference);
  return () => {
    const { title, subtitle } = strings.mealTrackerStrings.mealsList.cannotManageQMMeal;
    alert.show({
      title,
      message: subtitle(strings.trackingPreferencesNames[preference].fullName),
      buttons: [
        { text: strings.dialogs.changeSettings, onPress: () => dispatch(navigateTo(RouteNames.MealTracker)) },
        { text: strings.dialogs.cancel, style: 'cancel' },
      ],
    });
  };
};
