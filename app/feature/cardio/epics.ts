import { combineEpics } from '@/core/store/epics';
import { changeEpics } from '@/feature/cardio/epics/change';
import { openEpics } from '@/feature/cardio/epics/open';
import { saveEpics } from '@/feature/cardio/epics/save';
import { stopwatchEpics } from '@/feature/cardio/epics/stopwatch';

export const cardioEpics = combineEpics(openEpics, changeEpics, saveEpics, stopwatchEpics);
