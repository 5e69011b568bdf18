import type { Context, PropsWithChildren } from 'react';
import { VirtualizedList } from 'react-native';

/** The context in which a list finds the list around it. An inner list leaves the scrolling to the outer one. */
const { contextType: OuterList } = VirtualizedList as unknown as { contextType: Context<unknown> };

/** Wraps a window that opens from a list. The lists in the window then scroll by themselves. */
export const OwnLists = ({ children }: PropsWithChildren) => <OuterList value={null}>{children}</OuterList>;
