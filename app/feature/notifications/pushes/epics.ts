import { combineEpics } from '@/core/store/epics';
import { openEpics } from '@/feature/notifications/pushes/epics/open';
import { silentEpics } from '@/feature/notifications/pushes/epics/silent';

export const pushOpenEpics = combineEpics(openEpics, silentEpics);
