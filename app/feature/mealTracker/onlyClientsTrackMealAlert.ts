/*
 * Shows an alert with only a title, for non-clients tracking meals.
 */
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';

export const onlyClientsTrackMealAlert = () => alert.show({ title: strings.mealTrackerStrings.onlyClientsTrackMeals });
