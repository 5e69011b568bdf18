import { combineEpics } from '@/core/store/epics';
import { groupEpics } from '@/feature/usergroups/epics/groups';
import { memberEpics } from '@/feature/usergroups/epics/members';
import { programEpics } from '@/feature/usergroups/epics/program';
import { settingsEpics } from '@/feature/usergroups/epics/settings';

export const userGroupEpics = combineEpics(groupEpics, memberEpics, settingsEpics, programEpics);
