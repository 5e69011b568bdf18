import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { LinkText } from '@/ui/buttons/LinkText';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { H6, Sp } from '@/ui/text/Typography';

/** The props of all banner designs. */
export type BannerProps = {
  title: string;
  message: string;
  buttonText?: string;
  imageUrl?: string;
  /** Opens the banner's link. `undefined` if there is no link. */
  onPress?: () => void;
};

type ContainerProps = Pick<BannerProps, 'buttonText' | 'onPress'> & {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/**
 * The card of a banner. A press anywhere on the card opens the banner's link. If the banner has a text for the link, screen
 * readers use this text instead of the card.
 */
export const BannerContainer = ({ buttonText, onPress, style, children }: ContainerProps) => {
  const testID = getTestID(TEST_ID.XOL_IN_APP_BANNER.BANNER);
  const card = [styles.card, style];
  if (!onPress) {
    return (
      <View style={card} testID={testID}>
        {children}
      </View>
    );
  }
  const role = buttonText ? ({ accessible: false, accessibilityRole: 'none', focusable: false } as const) : {};
  return (
    <Touchable {...role} onPress={onPress} style={card} testID={testID}>
      {children}
    </Touchable>
  );
};

export const BannerIcon = ({ color }: { color?: string }) => (
  <Icon color={color} icon={icons.farChevronRight} size={16} />
);

type TextProps = { text: string; color?: string };
export const BannerTitle = ({ text, color }: TextProps) => <H6 style={[styles.text, { color }]}>{text}</H6>;
export const BannerMessage = ({ text, color }: TextProps) => <Sp style={[styles.text, { color }]}>{text}</Sp>;

type PressProps = { text: string; onPress: () => void };
export const BannerLinkText = ({ text, onPress }: PressProps) => <LinkText onPress={onPress} text={text} />;
export const BannerButton = ({ text, onPress }: PressProps) => <FilledButton onPress={onPress}>{text}</FilledButton>;

const styles = StyleSheet.create({
  text: { textAlign: 'left' },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    margin: 16,
    padding: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.gray[400],
    backgroundColor: colors.white,
    boxShadow: '0 2px 8px rgba(36, 31, 32, 0.08)',
  },
});
