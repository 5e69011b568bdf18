import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { LinkColors } from '@/ui/buttons/linkColors';
import { TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const Size = { Large: 'large', Medium: 'medium', Small: 'small' } as const;
export type InfoBlockSize = (typeof Size)[keyof typeof Size];

export type InfoBlockProps = {
  /** An image or another component above the texts. */
  children?: ReactNode;
  title?: string;
  titleStyles?: StyleProp<TextStyle>;
  text?: string;
  textStyles?: StyleProp<TextStyle>;
  size?: InfoBlockSize;
  linkColors?: LinkColors;
} & ({ action: () => void; actionText: string } | { action?: undefined; actionText?: string });

/** A title, a text and a link in the middle of an empty area. */
export const InfoBlock = ({
  children,
  title,
  titleStyles,
  text,
  textStyles,
  size = Size.Large,
  linkColors,
  action,
  actionText,
}: InfoBlockProps) => (
  <View style={styles.container}>
    {children}
    {!!title && (
      <AnimatedLabel style={[styles.title, titleStyles, titleBySize[size]]} testID={TEST_ID.INFO_BLOCK.TITLE}>
        {title}
      </AnimatedLabel>
    )}
    {!!text && (
      <AnimatedLabel style={[styles.text, textBySize[size], textStyles]} testID={TEST_ID.INFO_BLOCK.TEXT}>
        {text}
      </AnimatedLabel>
    )}
    {action && (
      <LinkButton
        linkButtonStyle={styles.action}
        linkColors={linkColors}
        onPress={action}
        testID={TEST_ID.INFO_BLOCK.ACTION}
        text={actionText.toUpperCase()}
        textStyle={styles.actionText}
      />
    )}
  </View>
);
InfoBlock.Size = Size;

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  title: { color: dark, fontSize: 20, textAlign: 'center' },
  text: { maxWidth: 256, marginTop: 8, color: gray3, fontSize: 15, lineHeight: 17, textAlign: 'center' },
  action: { marginTop: 24 },
  actionText: { fontWeight: '500' },
});
const titleBySize = StyleSheet.create({ large: { marginTop: 16 }, medium: { fontSize: 17 }, small: {} });
const textBySize = StyleSheet.create({ large: { marginTop: 14 }, medium: { fontSize: 13 }, small: {} });
