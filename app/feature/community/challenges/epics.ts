import { combineEpics } from '@/core/store/epics';
import { adminEpics } from '@/feature/community/challenges/epics/admins';
import { challengeEpics } from '@/feature/community/challenges/epics/challenges';
import { openEpics } from '@/feature/community/challenges/epics/open';
import { participantEpics } from '@/feature/community/challenges/epics/participants';

export const groupChallengesEpics = combineEpics(challengeEpics, openEpics, participantEpics, adminEpics);
