import { strings } from '@/core/strings/strings';
import type { MainScreenHeaderProps } from '@/root/main/MainScreenHeader';
import { drawTabHeader } from '@/root/main/tabScreens';

const { mainScreen, tabbedBar } = strings;

/** What stands in the header above a tab. Without a title the tab's name does. */
export type TitleSection = Pick<
  MainScreenHeaderProps,
  'navBarTitle' | 'navBarSubTitle' | 'headerTitleReplaceable' | 'headerRightComponent'
>;

const untitled: TitleSection = { navBarTitle: '', navBarSubTitle: '' };

/** Above a client's tabs, whether the client looks at them or a trainer in the client's session. */
export const clientTitle = (tab?: string): TitleSection => {
  switch (tab) {
    case 'Plans':
      return { navBarTitle: mainScreen.plans };
    case 'GoalsAndHabits':
      return {
        navBarTitle: drawTabHeader('TimeFrameHeader') ?? tabbedBar.goalsAndHabits,
        navBarSubTitle: '',
        headerTitleReplaceable: false,
      };
    case 'MealPlanner':
      return {
        navBarTitle: mainScreen.mealPlanner,
        navBarSubTitle: '',
        headerTitleReplaceable: false,
        headerRightComponent: drawTabHeader('MealPlannerHeader'),
      };
    default:
      return untitled;
  }
};

export const trainerTitle = (tab?: string): TitleSection => {
  switch (tab) {
    case 'Clients':
      return { navBarTitle: drawTabHeader('ClientListHeader'), navBarSubTitle: '', headerTitleReplaceable: false };
    case 'Messenger':
      return { navBarTitle: drawTabHeader('MessengerTabHeader'), navBarSubTitle: '', headerTitleReplaceable: false };
    case 'Appts':
      return { navBarTitle: mainScreen.appointments };
    default:
      return untitled;
  }
};
