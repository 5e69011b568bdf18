import { Image, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { wasRefused } from '@/core/server/reception';
import type { NullScreenTexts } from '@/core/strings/nullScreen';
import { strings } from '@/core/strings/strings';
import { linkOnDark } from '@/ui/buttons/linkColors';
import { InfoBlock } from '@/ui/nullScreen/InfoBlock';
import { nullScreenPictures } from '@/ui/nullScreen/images';
import { NullScreenType } from '@/ui/nullScreen/types';

const Size = { Large: InfoBlock.Size.Large, Medium: InfoBlock.Size.Medium } as const;

/**
 * Many screens only know that a load has failed, and pass "No connection". If the last failed load got a response, that would be
 * wrong, so this returns "Something went wrong".
 */
export const getLikelyReason = (type: NullScreenType) =>
  type === NullScreenType.Connection && wasRefused() ? NullScreenType.SomethingWentWrong : type;

type Props = {
  type: NullScreenType;
  /** Replaces the default title of the `type`. */
  title?: string;
  /** Replaces the default text of the `type`. An empty text shows none. */
  text?: string;
  titleStyles?: StyleProp<TextStyle>;
  size?: (typeof Size)[keyof typeof Size];
  /** The action of the button, such as trying again or adding the first item. */
  onRetry?: () => void;
  retryText?: string;
  /** For dark backgrounds. */
  useDarkMode?: boolean;
};

/** Shown by a screen or a list if there is no data, if loading has failed, or if the user has no access. */
export const NullScreen = ({
  type: given,
  title,
  text,
  titleStyles,
  size = Size.Large,
  onRetry,
  retryText,
  useDarkMode = false,
}: Props) => {
  // Callers that pass a title, or no `onRetry`, know the reason.
  const type = title || !onRetry ? given : getLikelyReason(given);
  const texts: NullScreenTexts = strings.nullScreen[type];
  return (
    <InfoBlock
      action={onRetry}
      actionText={retryText || texts.button || strings.dialogs.tryAgain}
      linkColors={useDarkMode ? linkOnDark : undefined}
      size={size}
      text={text ?? texts.description}
      textStyles={useDarkMode && styles.textOnDark}
      title={title || texts.title}
      titleStyles={[styles.title, useDarkMode && styles.titleOnDark, titleStyles]}
    >
      <Image source={nullScreenPictures[type]} style={[styles.picture, size === Size.Medium && styles.smallPicture]} />
    </InfoBlock>
  );
};
NullScreen.Type = NullScreenType;
NullScreen.Size = Size;

const { gray17, white } = colorTable.colors;

const styles = StyleSheet.create({
  title: { fontWeight: '500' },
  titleOnDark: { color: white },
  textOnDark: { color: gray17 },
  /** Lets the image shrink if an open keyboard leaves too little room for the texts. */
  picture: { flexShrink: 1, resizeMode: 'contain' },
  smallPicture: { width: 112, height: 98, marginBottom: 12 },
});
