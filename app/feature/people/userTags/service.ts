import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import type { UserTag } from '@/feature/people/clients/types/tags';
import { userTagPaths } from '@/feature/people/userTags/paths';

export class UserTagService {
  constructor(private readonly service: RequestService) {}

  getList$() {
    return this.service
      .read$<{ userTags?: UserTag[] }>({ url: userTagPaths.getList })
      .pipe(map(({ data }) => ({ userTags: readList(listIn(data, 'userTags'), 'id', 'name') })));
  }
}

declare module '@/core/store/state' {
  interface Services {
    userTagService: UserTagService;
  }
}
