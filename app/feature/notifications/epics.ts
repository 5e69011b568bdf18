import { combineEpics } from '@/core/store/epics';
import { openEpics } from '@/feature/notifications/epics/open';
import { silentEpics } from '@/feature/notifications/epics/silent';

export const pushOpenEpics = combineEpics(openEpics, silentEpics);
