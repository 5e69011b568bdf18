import type { Dispatch } from 'redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';

type Preference = keyof typeof strings.trackingPreferencesNames;

const partnerApps: Partial<Record<Preference, () => void>> = {
  trackWithFitbit: () => externalLinks.openPartnerApp('fitbit'),
  trackWithMFP: () => externalLinks.openPartnerApp('mfp'),
};

/** Says that a planned meal can't be logged, because the client tracks meals in another app or not at all. */
export const showNotQmTrackingAlert = (dispatch: Dispatch, preference: Preference) => {
  const { fullName, shortName } = strings.trackingPreferencesNames[preference];
  const { goToAppOption, noTrackingOption, settingsOption, subtitle, title } =
    strings.mealPlannerStrings.notQmTrackPreferenceAlert;
  alert.show({
    title,
    message: subtitle(fullName),
    buttons: [
      { text: settingsOption, onPress: () => dispatch(navigateTo(RouteNames.MealTracker)) },
      {
        text: preference === 'noTracking' ? noTrackingOption : goToAppOption(shortName),
        onPress: partnerApps[preference],
      },
      { text: strings.dialogs.cancel, style: 'cancel' },
    ],
  });
};
