import { createContext } from 'react';
import type { ReactionType } from '@/ui/conversation/reactions/reactionTypes';

export type ReactionTab = 'all' | ReactionType;

type ViewReactions = { selectedTab: ReactionTab; onTabPress: (tab: ReactionTab) => void };

export const ViewReactionsContext = createContext<ViewReactions>({ selectedTab: 'all', onTabPress: () => undefined });
export const ViewReactionsProvider = ViewReactionsContext.Provider;
