import { map } from 'rxjs';
import { groupPaths } from '@/common/group/paths';
import type { GroupListItem, GroupSettings } from '@/common/group/types';
import { appConstants } from '@/core/server/constants';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';

const { qmAPIKey } = appConstants;
/** `groups` is missing if the server finds none. */
type GroupList = { groups?: GroupListItem[] };

export class GroupService {
  constructor(readonly service: RequestService) {}

  /** The businesses that have a user with this e-mail address. */
  async getList(email: string) {
    return (await this.service.read<GroupList>({ url: groupPaths.getList, body: { email, qmAPIKey } })).data;
  }

  /**
   * Emits the businesses that have a user with this e-mail address. With the `appCode` of an app that is made for a single
   * business, it finds only that business.
   */
  getList$(email: string, appCode: string | null = null) {
    return this.service
      .read$<GroupList>({ url: groupPaths.getList, body: { email, appCode, qmAPIKey } })
      .pipe(map(({ data: { groups } }) => ({ groups: groups && readList(groups, 'id', 'name') })));
  }

  async getSettings(groupID: number) {
    return (await this.service.read<GroupSettings>({ url: groupPaths.getSettings, body: { groupID } })).data;
  }

  getSettings$(groupId: number) {
    return this.service.read$<GroupSettings | undefined>({ url: groupPaths.getSettings, body: { groupId } }).pipe(
      map(({ data, status }) => {
        if (!data) throw new Error('The answer holds no settings');
        return { data, status };
      }),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    groupService: GroupService;
  }
}
