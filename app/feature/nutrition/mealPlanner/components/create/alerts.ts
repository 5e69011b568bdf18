import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import type { AlertButton } from '@/platform/alert/types';

const { clientRegenerateAlert, createMealPlan } = strings.mealPlannerStrings;
const { abort, cancel: cancelText, ok, replace } = strings.dialogs;
const cancel: AlertButton = { text: cancelText, style: 'cancel' };

/* Dialogs before a plan is created or its form is closed. */

/** Asks before creating a plan that also changes the client's nutrition goal, or may change it because the goal isn't loaded. */
export const showOverwriteAlert = (create: () => void, isGoalLoaded: boolean) => {
  const { subtitle, title } = createMealPlan.replace;
  const message = isGoalLoaded ? subtitle : createMealPlan.goalCreation.subtitle;
  alert.show({ title, message, buttons: [cancel, { text: replace, style: 'destructive', onPress: create }] });
};

/** Says that the new plan also creates a nutrition goal, because the client has none. */
export const showGoalCreationAlert = (create: () => void) => {
  const { subtitle, title } = createMealPlan.goalCreation;
  alert.show({
    title,
    message: subtitle,
    buttons: [{ text: ok, style: 'cancel', onPress: create }],
    cancelable: false,
  });
};

/** Asks a client before their current plan is deleted. */
export const showClientRegenerateAlert = (create: () => void) => {
  const { button, subtitle, title } = clientRegenerateAlert;
  alert.show({ title, message: subtitle, buttons: [cancel, { text: button, onPress: create }], cancelable: false });
};

export const showCancelAlert = (isNewPlan: boolean, leave: () => void) => {
  const { subtitle, title } = createMealPlan.cancelAlert;
  alert.show({
    title: title(isNewPlan),
    message: subtitle,
    buttons: [cancel, { text: abort, style: 'destructive', onPress: leave }],
  });
};
