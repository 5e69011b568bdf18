import AnimatedLabel, { type LabelProps } from '@/ui/text/AnimatedLabel';
import { LinkedText, type LinkedTextProps } from '@/ui/text/LinkedText';

type Props = Omit<LabelProps, keyof LinkedTextProps> & LinkedTextProps;

/** A text with links that can be pressed. It can be a part of another text. */
export const HyperLinkLabel = ({
  linkDefault,
  linkStyle,
  onPress,
  onLongPress,
  onLinkOpened,
  children,
  ...rest
}: Props) => (
  <AnimatedLabel {...rest}>
    <LinkedText {...{ linkDefault, linkStyle, onPress, onLongPress, onLinkOpened }}>{children}</LinkedText>
  </AnimatedLabel>
);
