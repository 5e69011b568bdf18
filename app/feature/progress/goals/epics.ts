import { combineEpics } from '@/core/store/epics';
import { loadEpics } from '@/feature/progress/goals/epics/load';
import { openEpics } from '@/feature/progress/goals/epics/open';
import { saveEpics } from '@/feature/progress/goals/epics/save';

export const goalsEpic = combineEpics(loadEpics, openEpics, saveEpics);
