import { combineEpics } from '@/core/store/epics';
import { groupEpics } from '@/feature/community/groups/epics/groups';
import { memberEpics } from '@/feature/community/groups/epics/members';
import { programEpics } from '@/feature/community/groups/epics/program';
import { settingsEpics } from '@/feature/community/groups/epics/settings';

export const userGroupEpics = combineEpics(groupEpics, memberEpics, settingsEpics, programEpics);
