import { userTagPaths } from '@/feature/userTags/paths';
import type { Api } from '../api';

export const userTagsApi: Api = {
  [userTagPaths.getList]: ({ business }) => ({ userTags: business.userTags }),
};
