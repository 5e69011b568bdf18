import { Children, cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react';
import { Linking, type StyleProp, Text, type TextStyle } from 'react-native';
import { linkProps } from '@/ui/text/linkProps';

export type LinkedTextProps = {
  /** A pressed link opens, unless `onPress` does something else with it. */
  linkDefault?: boolean;
  linkStyle?: StyleProp<TextStyle>;
  onPress?: (address: string) => void;
  onLongPress?: (address: string) => void;
  /** Hears of the links that have opened by themselves. */
  onLinkOpened?: (address: string) => void;
  children?: ReactNode;
};

/** Web and e-mail addresses, without the punctuation of the sentence around them. */
const LINK = /((?:https?:\/\/|www\.)[^\s<>"]*[^\s<>"'.,:;!?)\]]|[\w.+-]+@[\w-]+(?:\.[\w-]+)+)/i;

const addressOf = (link: string) => {
  if (/^https?:/i.test(link)) return link;
  return /^www\./i.test(link) ? `https://${link}` : `mailto:${link}`;
};

const openLink = (address: string, onLinkOpened?: (address: string) => void) => {
  if (!URL.canParse(address)) return;
  // An address in capitals is written in the standard form: Android finds no app for "HTTPS:".
  const { href } = new URL(address);
  Linking.openURL(href).then(
    () => onLinkOpened?.(href),
    () => undefined,
  );
};

/** The same texts, with the links in them drawn by `drawLink`. */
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

/** Finds the links in the texts inside it and lets them be pressed. What is around it is up to the caller. */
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
