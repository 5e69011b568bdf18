import { useEffect } from 'react';
import { announce } from '@/platform/screenReader/announce';
import Label, { type LabelProps } from '@/ui/text/AnimatedLabel';

type Props = Omit<LabelProps, 'children'> & { children?: string };

/** An error message that screen readers announce as soon as it appears. Renders nothing without a text. */
export const AlertLabel = ({ children, ...rest }: Props) => {
  useEffect(() => {
    // Several fields may be invalid at the same time, so the messages are queued.
    if (children) announce(children, 'queued');
  }, [children]);
  if (!children) return null;
  return (
    <Label accessibilityLiveRegion="polite" accessibilityRole="alert" {...rest}>
      {children}
    </Label>
  );
};
