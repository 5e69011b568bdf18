import { View, type ViewProps } from 'react-native';
import { LinkedText, type LinkedTextProps } from '@/ui/text/LinkedText';

/** A view that makes the links in its texts pressable. */
export const HyperLinkView = ({
  linkDefault,
  linkStyle,
  onPress,
  onLongPress,
  onLinkOpened,
  children,
  ...rest
}: ViewProps & LinkedTextProps) => (
  <View {...rest}>
    <LinkedText {...{ linkDefault, linkStyle, onPress, onLongPress, onLinkOpened }}>{children}</LinkedText>
  </View>
);
