import { createAction } from '@/core/store/action';

/** Loads the groups: those of a view, or the ones that the user's role shows at first. */
export const userGroupGetList = createAction(
  'USER_GROUP_GET_LIST',
  (view?: string, start?: number | null, count?: number | null, triggerInfoJoinBlock?: boolean) => ({
    payload: { view, start, count, triggerInfoJoinBlock },
  }),
);
