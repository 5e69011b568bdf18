import { MAX_CALORIES_PER_MEAL } from '@/common/nutrition/foods';
import type { MealTemplateType } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';

const { mealTrackerStrings: texts, dialogs } = strings;

export const onlyClientsTrackMealAlert = () => alert.show({ title: texts.onlyClientsTrackMeals });
export const onlyClientsManageMealAlert = () => alert.show({ title: texts.onlyClientsManageMeals });
export const showCannotCopyPartnerMealsAlert = () => alert.show({ title: texts.mealsList.cannotCopy });

export const showCalsOverTheLimitAlert = () =>
  alert.show({
    title: texts.overMaxCaloriesAlert.title(MAX_CALORIES_PER_MEAL),
    message: texts.overMaxCaloriesAlert.subtitle,
  });

/** Asks what to do after a photo upload has failed. */
export const mealPhotoUploadFailAlert = (onCancel: () => void, onTryAgain: () => void) =>
  alert.show({
    title: texts.mealPhotoUploadFailed.title,
    message: texts.mealPhotoUploadFailed.subtitle,
    buttons: [
      { text: dialogs.cancel, style: 'cancel', onPress: onCancel },
      { text: dialogs.tryAgain, onPress: onTryAgain },
    ],
    cancelable: false,
  });

export const hideBannerAlert = (onHide: () => void, onShowLater: () => void, isTrainer: boolean) => {
  const { title, subtitle, trainerSubtitle, hide, showMeLater } = texts.mfpHideBanner;
  alert.show({
    title,
    message: isTrainer ? trainerSubtitle : subtitle,
    buttons: [
      { text: hide, onPress: onHide },
      { text: showMeLater, onPress: onShowLater },
      { text: dialogs.cancel, style: 'cancel' },
    ],
  });
};

/** The text that explains why a favourite can't be changed. Only meals that the client has saved can be changed. */
export const getCannotEditMealText = (templateType: Exclude<MealTemplateType, 'user'>) =>
  texts.savedMeals.cannotEdit[templateType];

/** The maximum number of meals that can be logged at once. */
const MAX_MEALS = 3;
/** The maximum number of days on which these meals can be logged at once. */
const MAX_DATES = 3;

/** Calls `onLog`, or shows an alert if there are too many meals or days. Does nothing without a meal or a day. */
export const handleMealLog = ({
  datesNum,
  mealsNum,
  onLog,
}: {
  datesNum: number;
  mealsNum: number;
  onLog: () => void;
}) => {
  if (datesNum > MAX_DATES || mealsNum > MAX_MEALS) {
    const { title, subtitle } = texts.mealTabs.cannotLogMealsAlert;
    alert.show({ title, message: subtitle(MAX_MEALS, MAX_DATES), buttons: [{ text: dialogs.ok }] });
  } else if (datesNum && mealsNum) onLog();
};
