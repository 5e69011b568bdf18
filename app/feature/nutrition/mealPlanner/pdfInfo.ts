import type { RootState } from '@/core/store/state';
import { mealPlanByUserId } from '@/feature/nutrition/mealPlanner/selectors/plan';
import type { MealPlanPdfInfo } from '@/feature/nutrition/mealPlanner/types/plan';
import { documentsPath } from '@/platform/files/files';

/** The path of a client's meal plan PDF on the phone. `cached` says whether the file there is the current version. */
export const getPDFInfo = (state: RootState, userID: number): MealPlanPdfInfo | null => {
  const plan = mealPlanByUserId(userID)(state);
  if (!plan) return null;
  const { attachment, mealPlan, mealPlanName, mealPlanType: type, cachedPdfFile, enMealPlanID } = plan;
  const created = attachment?.created ?? mealPlan?.version;
  const file = { path: `${documentsPath}/mealplan.${userID}.pdf`, created, mealPlanName };
  if (cachedPdfFile === created) return { ...file, cached: true };
  return { ...file, cached: false, type, attachmentID: attachment?.attachmentID ?? enMealPlanID };
};

export const MealPlan = { getPDFInfo };

declare module '@/core/store/state' {
  interface Services {
    MealPlan: typeof MealPlan;
  }
}
