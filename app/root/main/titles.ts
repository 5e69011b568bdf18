import { strings } from '@/core/strings/strings';
import type { MainScreenHeaderProps } from '@/root/main/MainScreenHeader';
import { drawTabHeader } from '@/root/main/tabScreens';

const { mainScreen, tabbedBar } = strings;

/** The header's content for a tab. Without a title, the header shows the tab's name. */
export type TitleSection = Pick<
  MainScreenHeaderProps,
  'navBarTitle' | 'navBarSubTitle' | 'headerTitleReplaceable' | 'headerRightComponent'
>;

const untitled: TitleSection = { navBarTitle: '', navBarSubTitle: '' };

/** The titles of a client's tabs, for the client and for a trainer in the client's account. */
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
