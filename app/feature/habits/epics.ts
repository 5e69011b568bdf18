/*
 * Joins the habit epics into one. A new epic of this feature takes effect through this export once
 * it is in the list.
 */
import { combineEpics } from '@/core/store/epics';
import { dayEpics } from '@/feature/habits/epics/days';
import { loadEpics } from '@/feature/habits/epics/load';
import { openEpics } from '@/feature/habits/epics/open';
import { progressEpics } from '@/feature/habits/epics/progress';
import { saveEpics } from '@/feature/habits/epics/save';

export const habitsEpic = combineEpics(openEpics, loadEpics, saveEpics, dayEpics, progressEpics);
