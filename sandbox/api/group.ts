import { groupPaths } from '@/common/group/paths';
import type { GroupListItem } from '@/common/group/types';
import { groupSettingsFor } from '@/common/testing/people';
import { type Api, Refusal } from '../api';

export const groupApi: Api = {
  /**
   * Returns the businesses of an email address, before the sign-in. A business's own edition of the app gets only businesses
   * with their own edition.
   */
  [groupPaths.getList]: {
    open: true,
    handle: ({ business, body }): { groups: GroupListItem[] } => {
      const accounts = business.accounts.filter(({ email }) => email === String(body.email).trim().toLowerCase());
      const groups = accounts.map(({ groupID }) => business.groups[groupID]);
      return {
        groups: groups
          .filter(({ addons }) => !body.appCode || addons?.whiteLabel?.status === 'published')
          .map(({ id = 0, groupName = '', subdomain }) => ({
            id,
            name: groupName,
            url: `https://${subdomain}.example.com`,
          })),
      };
    },
  },
  [groupPaths.getSettings]: ({ business, account, body }) => {
    if ((body.groupId ?? body.groupID) !== account.groupID) throw new Refusal(403, 'This is not your business', 403);
    return groupSettingsFor({
      business: business.groups[account.groupID],
      profile: business.profiles[account.id],
      settings: business.userSettings[account.id],
    });
  },
};
