import type { Dispatch } from 'redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { system } from '@/platform/system/system';

type Preference = keyof typeof strings.trackingPreferencesNames;

const openPartnerApp = (partner: 'fitbit' | 'mfp') => {
  const { androidDownloadLink, customURI, iOSDownloadLink } = appConstants;
  const store = system.isIOS ? iOSDownloadLink : androidDownloadLink;
  externalLinks.openAppOrBrowser(customURI[partner], store[partner]);
};
const partnerApps: Partial<Record<Preference, () => void>> = {
  trackWithFitbit: () => openPartnerApp('fitbit'),
  trackWithMFP: () => openPartnerApp('mfp'),
};

/** A planned meal can't be logged while the client logs meals somewhere else. */
export const showNotQmTrackingAlert = (dispatch: Dispatch, preference: Preference) => {
  const { fullName, shortName } = strings.trackingPreferencesNames[preference];
  const { goToAppOption, settingsOption, subtitle, title } = strings.mealPlannerStrings.notQmTrackPreferenceAlert;
  alert.show({
    title,
    message: subtitle(fullName),
    buttons: [
      { text: settingsOption, onPress: () => dispatch(navigateTo(RouteNames.MealTracker)) },
      { text: goToAppOption(shortName), onPress: partnerApps[preference] },
      { text: strings.dialogs.cancel, style: 'cancel' },
    ],
  });
};
