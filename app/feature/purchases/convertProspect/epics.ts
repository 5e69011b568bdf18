import { combineEpics } from '@/core/store/epics';
import { convertEpic, welcomeEpic } from '@/feature/purchases/convertProspect/epics/convert';
import { prepareEpics } from '@/feature/purchases/convertProspect/epics/prepare';

/** Epics for a guest who becomes a member. */
export const convertProspectEpics = combineEpics(prepareEpics, convertEpic, welcomeEpic);
