import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { getUserGroups } from '@/feature/community/groups/selectors';
import { areVoiceMessagesOffered } from '@/feature/community/groups/settingsSelectors';
import { isGroup } from '@/feature/community/messenger/selectors/threads';

/** Selects the permissions of the group to which the thread belongs. */
export const geUserGroupPermissionsByTrheadId = (threadId: number) => (state: RootState) =>
  getUserGroups(state).find(({ threadID }) => threadID === threadId)?.permission ?? null;

/** True if the user can send voice messages in this thread. Without a thread, this is about a new message. */
export const showVoiceMessages = (threadId?: number) => (state: RootState) => {
  if (!areVoiceMessagesOffered(state)) return false;
  if (!User.isClient(state)) return true;
  if (threadId === undefined) return false;
  if (!isGroup(threadId)(state)) return true;
  return geUserGroupPermissionsByTrheadId(threadId)(state)?.voiceMessagePermissions.clientCanPostVoiceMessage ?? false;
};
