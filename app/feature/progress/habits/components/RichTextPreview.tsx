import { useMemo } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import {
  numberBlocks,
  parseRichText,
  type RichText,
  type RichTextBlock,
  splitIntoSpans,
} from '@/feature/progress/habits/richText';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const BULLETED = 'unordered-list-item';

type BlockProps = Pick<RichText, 'entityMap'> & { block: RichTextBlock; number?: string };

const Block = ({ block, entityMap, number }: BlockProps) => {
  const linkColor = getButtonLinkTextColor(useTheme());
  const { type, depth = 0, data } = block;
  const { space, ...style } = blockStyles[type] ?? unstyled;
  const isBulleted = type === BULLETED;
  return (
    <View style={[styles.block, { marginVertical: space, paddingLeft: 24 * (depth + Number(isBulleted || !!number)) }]}>
      {isBulleted && <View style={[styles.bullet, { left: 24 * depth + 10 }]} />}
      {number && <AnimatedLabel style={[style, styles.number, { left: 24 * depth }]}>{number}</AnimatedLabel>}
      <AnimatedLabel
        accessibilityRole={type.startsWith('header') ? 'header' : undefined}
        style={[styles.text, style, { textAlign: data?.textAlignment }]}
      >
        {splitIntoSpans(block, entityMap).map(({ text, styles: names, url }, index) => (
          <AnimatedLabel
            // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no other key than their position
            key={index}
            onPress={url ? () => externalLinks.openApp(url) : undefined}
            style={[style, ...names.map((name) => inlineStyles[name]), url !== undefined && { color: linkColor }]}
          >
            {text}
          </AnimatedLabel>
        ))}
      </AnimatedLabel>
    </View>
  );
};

/** Shows the description that a trainer has written for a habit. */
export const RichTextPreview = ({ content }: { content?: string }) => {
  const document = useMemo(() => (content ? parseRichText(content) : undefined), [content]);
  if (!document) return null;
  const numbers = numberBlocks(document.blocks);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {document.blocks.map((block, index) => (
        <Block block={block} entityMap={document.entityMap} key={block.key ?? index} number={numbers[index]} />
      ))}
    </ScrollView>
  );
};

const { dark, gray } = colorTable.colors;

const inlineStyles: Record<string, TextStyle | undefined> = {
  BOLD: { fontWeight: 'bold' },
  ITALIC: { fontStyle: 'italic' },
  UNDERLINE: { textDecorationLine: 'underline' },
  STRIKETHROUGH: { textDecorationLine: 'line-through' },
};

type BlockStyle = TextStyle & { space: number };
const unstyled: BlockStyle = { space: 6, fontSize: 16, lineHeight: 24, color: gray };
const blockStyles: Record<string, BlockStyle | undefined> = {
  'header-one': { space: 8, fontSize: 24, lineHeight: 26, fontWeight: 'bold', color: dark },
  'header-two': { space: 6, fontSize: 18, lineHeight: 22, fontWeight: 'bold', color: dark },
  paragraph: { space: 0, fontSize: 16, lineHeight: 22, color: gray },
  [BULLETED]: { space: 5, fontSize: 15, lineHeight: 25, color: gray },
};

const styles = StyleSheet.create({
  page: {
    ...column,
    paddingTop: 16,
    paddingHorizontal: 16,
    paddingBottom: 100,
  },
  block: { flexDirection: 'row' },
  text: { flex: 1 },
  number: { position: 'absolute', top: 0 },
  bullet: { position: 'absolute', top: 11, width: 4, height: 4, borderRadius: 2, backgroundColor: dark },
});
