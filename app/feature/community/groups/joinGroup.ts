import { strings } from '@/core/strings/strings';
import { GROUP_MAX_LIMIT, growthOf } from '@/feature/community/groups/userGroupHelpers';
import { alert } from '@/platform/alert/alert';

const { cancel, join, ok, notGroupMemberTitle, notGroupMemberMessage, ...texts } = strings.groups;

/**
 * Joins a group, unless it has too many members. Asks the user first if the group would become too large for automatic posts.
 */
export const joinWithinLimits = (numberOfUsers: number, name: string, onJoin: () => void) => {
  if (numberOfUsers >= GROUP_MAX_LIMIT) {
    const { title, subtitle } = texts.maxGroupMembersReachedDialog;
    return alert.show({ title, message: subtitle, buttons: [{ text: ok }], cancelable: false });
  }
  if (!growthOf(numberOfUsers, 1).isLarge) return onJoin();
  const dialog = texts.over200GroupMembersReachedDialog;
  alert.show({
    title: dialog.title,
    message: dialog.subtitle(name),
    buttons: [
      { text: dialog.cancel, style: 'cancel' },
      { text: dialog.ok, onPress: onJoin },
    ],
  });
};

/** Offers to join a group that the user wants to open but doesn't belong to. */
export const offerJoining = (onJoin: () => void) =>
  alert.show({
    title: notGroupMemberTitle,
    message: notGroupMemberMessage,
    buttons: [{ text: cancel }, { text: join, style: 'cancel', onPress: onJoin }],
  });
