import type { Context, PropsWithChildren } from 'react';
import { VirtualizedList } from 'react-native';

/** Tells a list of the one that it stands in, to which it leaves the scrolling. */
const { contextType: OuterList } = VirtualizedList as unknown as { contextType: Context<unknown> };

/** For windows, since one may open from a list: those in it scroll by themselves. */
export const OwnLists = ({ children }: PropsWithChildren) => <OuterList value={null}>{children}</OuterList>;
