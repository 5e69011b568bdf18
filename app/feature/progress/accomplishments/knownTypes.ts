import { ACCOMP_TYPES } from '@/feature/progress/accomplishments/types';

/** The types that this version can show. The server may also send newer ones. */
export const KNOWN_ACCOMPLISHMENT_TYPES: Record<string, true | undefined> = {
  [ACCOMP_TYPES.BROKEN_RECORD]: true,
  [ACCOMP_TYPES.HIT_WEIGHT_GOAL]: true,
  [ACCOMP_TYPES.HIT_TEXT_GOAL]: true,
  [ACCOMP_TYPES.CARDIO_MILESTONE]: true,
  [ACCOMP_TYPES.FIRST_WORKOUT]: true,
  [ACCOMP_TYPES.HABIT_STREAK]: true,
};
