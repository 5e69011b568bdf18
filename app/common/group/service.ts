import { map } from 'rxjs';
import { groupPaths } from '@/common/group/paths';
import type { GroupListItem, GroupSettings } from '@/common/group/types';
import { appConstants } from '@/core/server/constants';
import type { RequestService } from '@/core/server/RequestService';

const { qmAPIKey } = appConstants;
type GroupList = { groups: GroupListItem[] };

export class GroupService {
  constructor(readonly service: RequestService) {}

  /** The businesses that an e-mail address belongs to. */
  async getList(email: string) {
    return (await this.service.fetch<GroupList>({ url: groupPaths.getList, body: { email, qmAPIKey } })).data;
  }

  /** A business's own app names itself by its code, and finds only that business. */
  getList$(email: string, appCode: string | null = null) {
    return this.service
      .fetch$<GroupList>({ url: groupPaths.getList, body: { email, appCode, qmAPIKey } })
      .pipe(map(({ data }) => data));
  }

  async getSettings(groupID: number) {
    return (await this.service.fetch<GroupSettings>({ url: groupPaths.getSettings, body: { groupID } })).data;
  }

  getSettings$(groupId: number) {
    return this.service.fetch$<GroupSettings>({ url: groupPaths.getSettings, body: { groupId } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    groupService: GroupService;
  }
}
