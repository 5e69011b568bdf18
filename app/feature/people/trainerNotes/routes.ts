import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  TrainerNotes: { screen: lazyScreen(() => import('./screens/ProfileTrainerNotes'), 'ProfileTrainerNotes') },
  TrainerNoteFilter: { screen: lazyScreen(() => import('./screens/TrainerNoteFilter'), 'TrainerNoteFilter') },
};
