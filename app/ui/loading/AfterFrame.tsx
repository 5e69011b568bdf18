import { type ComponentProps, type ReactNode, useDeferredValue } from 'react';
import { GreyRows } from '@/ui/loading/GreyRows';

type Props = ComponentProps<typeof GreyRows> & { children: ReactNode };

/** For content that takes long to render. Grey rows appear at once after the tap, and the content replaces them later. */
export const AfterFrame = ({ children, ...rows }: Props) =>
  useDeferredValue(true, false) ? children : <GreyRows {...rows} />;
