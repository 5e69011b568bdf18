import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { challengePaths as paths } from '@/feature/community/challenges/paths';
import type { ChallengeListView, ChallengeRecord, ChallengeRole } from '@/feature/community/challenges/types';

export class GroupChallengeService {
  constructor(private readonly service: RequestService) {}

  getList$(body: { view: ChallengeListView; role?: ChallengeRole }) {
    return this.service
      .fetch$<{ challenges: ChallengeRecord[] }>({ url: paths.getList, body })
      .pipe(map(({ data }) => ({ challenges: readList(data.challenges, 'challengeID', 'challengeName') })));
  }
}

declare module '@/core/store/state' {
  interface Services {
    groupChallengeService: GroupChallengeService;
  }
}
