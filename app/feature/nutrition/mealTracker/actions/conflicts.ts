import type { AddMealRequest, MealCopyRequest, MealTrackRequest } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { MfpUpsell, PartnerConflictData, TabOrigin } from '@/feature/nutrition/mealTracker/types';

/* Actions for days with meals from a connected food diary app. The server accepts other meals on such a day only if they
   replace the ones from the diary app. */

/** Asks whether the new meals may replace the meals from the food diary app. */
export const showPartnerConflictAlert = createAction<PartnerConflictData>('SHOW_PARTNER_CONFLICT_ALERT');
export const setPartnerConflictData = createAction<PartnerConflictData>('partnerConflicts/setPartnerConflictData');

// Dispatched after the user has agreed to replace the meals from the food diary app. These actions send the requests again that
// the server refused because of those meals.
export const handleAddMealSourceConflict = createAction<{ meals: AddMealRequest[]; photo?: string }>(
  'HANDLE_ADD_MEAL_SOURCE_CONFLICT',
);
export const handleCopyMealSourceConflict = createAction<{ meals: MealCopyRequest[] }>(
  'HANDLE_COPY_MEAL_SOURCE_CONFLICT',
);
export const handleTrackedMealsSourceConflict = createAction<{ meals: MealTrackRequest[]; origin: TabOrigin }>(
  'HANDLE_TRACKED_MEALS_SOURCE_CONFLICT',
);

/** Loads whether the client can get an offer for the paid plan of the connected food diary app. */
export const fetchMfpUpsellCode = createAction('FETCH_MFP_UPSELL_CODE');
export const setMfpUpsellData = createAction<MfpUpsell>('mfpUpsell/setMfpUpsellData');
