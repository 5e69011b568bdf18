import { useEffect } from 'react';
import { announce } from '@/platform/screenReader/announce';
import Label, { type LabelProps } from '@/ui/text/AnimatedLabel';

type Props = Omit<LabelProps, 'children'> & { children?: string };

/** Tells of something wrong, and is heard as soon as it appears. Without a text nothing is drawn. */
export const AlertLabel = ({ children, ...rest }: Props) => {
  useEffect(() => {
    // Several fields can be wrong at once.
    if (children) announce(children, 'queued');
  }, [children]);
  if (!children) return null;
  return (
    <Label accessibilityLiveRegion="polite" accessibilityRole="alert" {...rest}>
      {children}
    </Label>
  );
};
