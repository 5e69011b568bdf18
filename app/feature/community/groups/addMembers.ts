import { forPressedForm } from '@/core/requests/pressedForm';
import { strings } from '@/core/strings/strings';
import { GROUP_MAX_LIMIT, growthOf } from '@/feature/community/groups/userGroupHelpers';
import { alert } from '@/platform/alert/alert';

const { maxReached, over200prompt } = strings.groupAddNewMembers;

/**
 * Adds clients to a group, unless it would get too many members. Asks the user first if the group would become too large for
 * automatic posts.
 */
export const addWithinLimits = (totalUsers: number, added: number, groupName: string, onAdd: () => void) => {
  const { isLarge, total } = growthOf(totalUsers, added);
  if (total >= GROUP_MAX_LIMIT) {
    const { title, subtitle, ok } = maxReached;
    return alert.show({ title, message: subtitle, buttons: [{ text: ok }] });
  }
  if (!isLarge) return onAdd();
  alert.show({
    title: over200prompt.title(added),
    message: over200prompt.subtitle(groupName),
    buttons: [
      { text: over200prompt.cancel, style: 'cancel' },
      { text: over200prompt.ok, onPress: forPressedForm(onAdd) },
    ],
  });
};
