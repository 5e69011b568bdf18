import type { AddMealRequest, MealCopyRequest, MealTrackRequest } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { MfpUpsell, PartnerConflictData, TabOrigin } from '@/feature/nutrition/mealTracker/types';

/* Days that a partner's diary fills. The server takes meals there only when the day is taken over. */

/** Asks whether the day may be taken over. */
export const showPartnerConflictAlert = createAction<PartnerConflictData>('SHOW_PARTNER_CONFLICT_ALERT');
export const setPartnerConflictData = createAction<PartnerConflictData>('partnerConflicts/setPartnerConflictData');

// The user has agreed: all of it once more, taking over the days.
export const handleAddMealSourceConflict = createAction<{ meals: AddMealRequest[]; photo?: string }>(
  'HANDLE_ADD_MEAL_SOURCE_CONFLICT',
);
export const handleCopyMealSourceConflict = createAction<{ meals: MealCopyRequest[] }>(
  'HANDLE_COPY_MEAL_SOURCE_CONFLICT',
);
export const handleTrackedMealsSourceConflict = createAction<{ meals: MealTrackRequest[]; origin: TabOrigin }>(
  'HANDLE_TRACKED_MEALS_SOURCE_CONFLICT',
);

/** Asks whether the client can be offered the partner's paid plan. */
export const fetchMfpUpsellCode = createAction('FETCH_MFP_UPSELL_CODE');
export const setMfpUpsellData = createAction<MfpUpsell>('mfpUpsell/setMfpUpsellData');
