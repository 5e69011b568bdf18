import { combineEpics } from '@/core/store/epics';
import { changeEpics } from '@/feature/progress/photos/epics/change';
import { loadEpics } from '@/feature/progress/photos/epics/load';
import { openEpics } from '@/feature/progress/photos/epics/open';
import { uploadPhotoEpic } from '@/feature/progress/photos/epics/upload';

export const photosEpics = combineEpics(loadEpics, openEpics, changeEpics, uploadPhotoEpic);
