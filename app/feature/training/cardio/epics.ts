import { combineEpics } from '@/core/store/epics';
import { changeEpics } from '@/feature/training/cardio/epics/change';
import { openEpics } from '@/feature/training/cardio/epics/open';
import { saveEpics } from '@/feature/training/cardio/epics/save';
import { stopwatchEpics } from '@/feature/training/cardio/epics/stopwatch';

export const cardioEpics = combineEpics(openEpics, changeEpics, saveEpics, stopwatchEpics);
