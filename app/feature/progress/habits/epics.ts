import { combineEpics } from '@/core/store/epics';
import { dayEpics } from '@/feature/progress/habits/epics/days';
import { loadEpics } from '@/feature/progress/habits/epics/load';
import { openEpics } from '@/feature/progress/habits/epics/open';
import { progressEpics } from '@/feature/progress/habits/epics/progress';
import { saveEpics } from '@/feature/progress/habits/epics/save';

export const habitsEpic = combineEpics(openEpics, loadEpics, saveEpics, dayEpics, progressEpics);
