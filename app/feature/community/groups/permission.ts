import { type GroupPermission, PERMISSION, type PostPermission } from '@/feature/community/groups/types';

/** Returns the permissions of a new group, or those from the server with defaults for missing fields. */
export const toPermission = (sent: Partial<GroupPermission> = {}): GroupPermission => ({
  post: sent.post ?? PERMISSION.ANYONE,
  voiceMessagePermissions: {
    clientCanPostVoiceMessage: false,
    nonLeaderCanPostVoiceMessage: true,
    ...sent.voiceMessagePermissions,
  },
});

/** Sets whether clients can post voice messages. */
export const withVoices = (permission: GroupPermission, clientCanPostVoiceMessage: boolean): GroupPermission => ({
  ...permission,
  voiceMessagePermissions: { ...permission.voiceMessagePermissions, clientCanPostVoiceMessage },
});

/**
 * If only trainers can post, clients can't post voice messages either. Going back to `anyone` doesn't allow voice messages
 * again.
 */
export const withPost = ({ voiceMessagePermissions }: GroupPermission, post: PostPermission): GroupPermission => {
  const permission = { post, voiceMessagePermissions };
  return post === PERMISSION.TRAINER ? withVoices(permission, false) : permission;
};
