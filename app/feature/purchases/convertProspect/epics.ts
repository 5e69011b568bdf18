import { combineEpics } from '@/core/store/epics';
import { convertEpic, welcomeEpic } from '@/feature/purchases/convertProspect/epics/convert';
import { prepareEpics } from '@/feature/purchases/convertProspect/epics/prepare';

/** A guest becomes a member. */
export const convertProspectEpics = combineEpics(prepareEpics, convertEpic, welcomeEpic);
