import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  Main: { getComponent: () => require('./Main').Main },
  TrainerMain: { getComponent: () => require('./TrainerMain').TrainerMain },
  SessionMain: { getComponent: () => require('./SessionMain').SessionMain },
};
