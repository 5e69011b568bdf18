import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const openPanel = () => import('./screens/MessengerSidePanelTrainer');

export const routes: RouteTable = {
  MessengerThreadV4: {
    screen: lazyScreen(() => import('./screens/MessengerThreadV4'), 'MessengerThreadV4'),
    options: { title: 'Conversation' },
  },
  GroupThreadV4: {
    screen: lazyScreen(() => import('./screens/GroupThreadV4'), 'GroupThreadV4'),
    options: { title: 'Conversation' },
  },
  NewMessageCompose: {
    screen: lazyScreen(() => import('./screens/compose/NewMessageCompose'), 'NewMessageCompose'),
    options: { title: 'New message' },
  },
  ImportWodScreen: { screen: lazyScreen(() => import('./screens/importWorkout/ImportWodScreen'), 'ImportWodScreen') },
  CommentFileScreen: {
    screen: lazyScreen(() => import('./screens/preview/CommentFileScreen'), 'CommentFileScreen'),
    options: { title: 'Comment' },
  },
  EmptyMainTrainerThread: {
    screen: lazyScreen(() => import('./screens/EmptyMainTrainerThread'), 'EmptyMainTrainerThread'),
  },
  MessengerSidePanelTrainer: { screen: lazyScreen(openPanel, 'MessengerSidePanelTrainer') },
  MessengerSidePanelClient: {
    screen: lazyScreen(() => import('./screens/MessengerSidePanelClient'), 'MessengerSidePanelClient'),
  },
  FilesScreen: { screen: lazyScreen(() => import('./screens/FilesScreen'), 'FilesScreen') },
};
