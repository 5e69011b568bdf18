import { createAction } from '@/core/store/action';
import type { UserTag } from '@/feature/people/clients/types/tags';

/** Opens a client's tags. */
export const openUserTag = createAction('USER_TAG_OPEN', (id: number) => ({ payload: { id } }));
export const getUserTagList = createAction('USER_TAG_GET_LIST');
export const saveList = createAction<UserTag[]>('USER_TAG_SAVE_LIST');
export const toggleLoading = createAction<boolean>('USER_TAG_TOGGLE_LOADING');
