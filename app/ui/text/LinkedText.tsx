import { Children, cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react';
import { Linking, type StyleProp, Text, type TextStyle } from 'react-native';
import { linkProps } from '@/ui/text/linkProps';

export type LinkedTextProps = {
  /** Opens a link when it is pressed. If there is an `onPress`, that function is called instead. */
  linkDefault?: boolean;
  linkStyle?: StyleProp<TextStyle>;
  onPress?: (address: string) => void;
  onLongPress?: (address: string) => void;
  /** Called after the app has opened a link. Not called if there is an `onPress`. */
  onLinkOpened?: (address: string) => void;
  children?: ReactNode;
};

/** Matches web and e-mail addresses, without the punctuation that follows them. */
const LINK = /((?:https?:\/\/|www\.)[^\s<>"]*[^\s<>"'.,:;!?)\]]|[\w.+-]+@[\w-]+(?:\.[\w-]+)+)/i;

const addressOf = (link: string) => {
  if (/^https?:/i.test(link)) return link;
  return /^www\./i.test(link) ? `https://${link}` : `mailto:${link}`;
};

const openLink = (address: string, onLinkOpened?: (address: string) => void) => {
  if (!URL.canParse(address)) return;
  // Changes the address to its standard form, because Android finds no app for "HTTPS:" in capitals.
  const { href } = new URL(address);
  Linking.openURL(href).then(
    () => onLinkOpened?.(href),
    () => undefined,
  );
};

/** Returns the same texts, with their links rendered by `drawLink`. */
const withLinks = (node: ReactNode, drawLink: (link: string, key: number) => ReactElement): ReactNode =>
  Children.map(node, (child) => {
    if (typeof child === 'string') {
      const parts = child.split(LINK);
      return parts.length > 1 ? parts.map((part, i) => (i % 2 ? drawLink(part, i) : part)) : child;
    }
    return isValidElement<{ children?: ReactNode }>(child) && child.props.children
      ? cloneElement(child, undefined, withLinks(child.props.children, drawLink))
      : child;
  });

/** Finds the links in the texts inside it, and makes them pressable. It adds no view or text around them. */
export const LinkedText = ({
  linkDefault,
  linkStyle,
  onPress,
  onLongPress,
  onLinkOpened,
  children,
}: LinkedTextProps) => {
  const press = onPress ?? (linkDefault ? (address: string) => openLink(address, onLinkOpened) : undefined);
  return withLinks(children, (link, key) => {
    const address = addressOf(link);
    return (
      <Text
        key={key}
        {...(press && linkProps(() => press(address)))}
        onPress={press && (() => press(address))}
        onLongPress={onLongPress && (() => onLongPress(address))}
        style={linkStyle}
      >
        {link}
      </Text>
    );
  });
};
