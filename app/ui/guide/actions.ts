import { createAction } from '@/core/store/action';
import type { GuideName } from '@/ui/guide/types/guide';

/** The user has seen the hint to its end. */
export const guideUpdate = createAction('GUIDE_UPDATE', (userID: number, guide: GuideName) => ({
  payload: { userID, guide },
}));
