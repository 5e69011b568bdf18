/*
 * Returns the user tags from `business.userTags` without a filter or change.
 */
import { userTagPaths } from '@/feature/people/userTags/paths';
import type { Api } from '../api';

export const userTagsApi: Api = {
  [userTagPaths.getList]: ({ business }) => ({ userTags: business.userTags }),
};
