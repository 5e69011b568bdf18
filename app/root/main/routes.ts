import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';
import { Main } from '@/root/main/Main';
import { SessionMain } from '@/root/main/SessionMain';
import { TrainerMain } from '@/root/main/TrainerMain';

/** The app starts with one of these screens, so their code isn't loaded on demand. */
export const routes: RouteTable = {
  Main: { screen: lazyScreen(async () => ({ Main }), 'Main') },
  TrainerMain: { screen: lazyScreen(async () => ({ TrainerMain }), 'TrainerMain') },
  SessionMain: { screen: lazyScreen(async () => ({ SessionMain }), 'SessionMain') },
};
