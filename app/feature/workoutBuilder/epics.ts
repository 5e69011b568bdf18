import { combineEpics } from '@/core/store/epics';
import { editEpics } from '@/feature/workoutBuilder/epics/edit';
import { openEpics } from '@/feature/workoutBuilder/epics/open';
import { saveEpics } from '@/feature/workoutBuilder/epics/save';

export const workoutBuilderEpics = combineEpics(editEpics, openEpics, saveEpics);
