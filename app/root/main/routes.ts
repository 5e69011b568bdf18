import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';
import { Main } from '@/root/main/Main';
import { SessionMain } from '@/root/main/SessionMain';
import { TrainerMain } from '@/root/main/TrainerMain';

/** The app opens with one of these, so their code comes with its own. */
export const routes: RouteTable = {
  Main: { screen: lazyScreen(async () => ({ Main }), 'Main') },
  TrainerMain: { screen: lazyScreen(async () => ({ TrainerMain }), 'TrainerMain') },
  SessionMain: { screen: lazyScreen(async () => ({ SessionMain }), 'SessionMain') },
};
