import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { getUserGroups } from '@/feature/community/groups/selectors';
import { areVoiceMessagesOffered } from '@/feature/community/groups/settingsSelectors';
import { isGroup } from '@/feature/community/messenger/selectors/threads';

/** Of the group that the thread belongs to. */
export const geUserGroupPermissionsByTrheadId = (threadId: number) => (state: RootState) =>
  getUserGroups(state).find(({ threadID }) => threadID === threadId)?.permission ?? null;

/** May the user send voice messages there? Without a thread it is the first message to somebody. */
export const showVoiceMessages = (threadId?: number) => (state: RootState) => {
  if (!areVoiceMessagesOffered(state)) return false;
  if (!User.isClient(state)) return true;
  if (threadId === undefined) return false;
  if (!isGroup(threadId)(state)) return true;
  return geUserGroupPermissionsByTrheadId(threadId)(state)?.voiceMessagePermissions.clientCanPostVoiceMessage ?? false;
};
