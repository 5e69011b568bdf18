import { combineEpics } from '@/core/store/epics';
import { loadEpics } from '@/feature/goals/epics/load';
import { openEpics } from '@/feature/goals/epics/open';
import { saveEpics } from '@/feature/goals/epics/save';

export const goalsEpic = combineEpics(loadEpics, openEpics, saveEpics);
