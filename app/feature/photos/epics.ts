import { combineEpics } from '@/core/store/epics';
import { changeEpics } from '@/feature/photos/epics/change';
import { loadEpics } from '@/feature/photos/epics/load';
import { openEpics } from '@/feature/photos/epics/open';
import { uploadPhotoEpic } from '@/feature/photos/epics/upload';

export const photosEpics = combineEpics(loadEpics, openEpics, changeEpics, uploadPhotoEpic);
