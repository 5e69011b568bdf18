import { type GroupPermission, PERMISSION, type PostPermission } from '@/feature/community/groups/types';

/** A new group's, and what holds where the server says nothing. */
export const toPermission = (sent: Partial<GroupPermission> = {}): GroupPermission => ({
  post: sent.post ?? PERMISSION.ANYONE,
  voiceMessagePermissions: {
    clientCanPostVoiceMessage: false,
    nonLeaderCanPostVoiceMessage: true,
    ...sent.voiceMessagePermissions,
  },
});

/** Lets clients post voice messages, or not. */
export const withVoices = (permission: GroupPermission, clientCanPostVoiceMessage: boolean): GroupPermission => ({
  ...permission,
  voiceMessagePermissions: { ...permission.voiceMessagePermissions, clientCanPostVoiceMessage },
});

/** Where only trainers write, clients don't speak either. Anyone may write again without speaking. */
export const withPost = ({ voiceMessagePermissions }: GroupPermission, post: PostPermission): GroupPermission => {
  const permission = { post, voiceMessagePermissions };
  return post === PERMISSION.TRAINER ? withVoices(permission, false) : permission;
};
