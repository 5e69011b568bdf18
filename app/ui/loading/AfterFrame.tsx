import { type ComponentProps, type ReactNode, useDeferredValue } from 'react';
import { GreyRows } from '@/ui/loading/GreyRows';

type Props = ComponentProps<typeof GreyRows> & { children: ReactNode };

/** For what takes long to draw. The tap that opens it is answered at once, with the frame around it and grey rows. */
export const AfterFrame = ({ children, ...rows }: Props) =>
  useDeferredValue(true, false) ? children : <GreyRows {...rows} />;
