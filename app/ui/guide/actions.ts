import { createAction } from '@/core/store/action';
import type { GuideName } from '@/ui/guide/types/guide';

/** Marks a hint as seen by a user. */
export const guideUpdate = createAction('GUIDE_UPDATE', (userID: number, guide: GuideName) => ({
  payload: { userID, guide },
}));
