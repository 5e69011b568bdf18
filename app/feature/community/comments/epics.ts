import { combineEpics } from '@/core/store/epics';
import { draftEpic } from '@/feature/community/comments/epics/draft';
import { loadEpics } from '@/feature/community/comments/epics/load';
import { quickLikeEpic } from '@/feature/community/comments/epics/quickLike';
import { releaseEpics } from '@/feature/community/comments/epics/release';
import { sendEpics } from '@/feature/community/comments/epics/send';

export const commentsEpics = combineEpics(loadEpics, sendEpics, draftEpic, releaseEpics, quickLikeEpic);
