import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { folded } from '@/ui/text/folded';

const LINE = 16;

/** A product's description. The part that doesn't fit next to the picture can be expanded. */
export const ProductDescription = ({ text, hasDiscount }: { text: string; hasDiscount: boolean }) => {
  const [isExpanded, setExpanded] = useState(false);
  const [isCut, setCut] = useState(false);
  const room = (hasDiscount ? 2 : 3) * LINE;
  const isFolded = isCut && !isExpanded;
  return (
    <>
      <View style={!isExpanded && [folded, { maxHeight: room }]}>
        <AnimatedLabel
          numberOfLines={isFolded ? room / LINE - 1 : undefined}
          // `onLayout` reports the full height of the text. If this is more than the available height, the text is cut off.
          onLayout={({ nativeEvent }) => nativeEvent.layout.height > room + 1 && setCut(true)}
          style={styles.text}
        >
          {text}
        </AnimatedLabel>
      </View>
      {isFolded && (
        <LinkText onPress={() => setExpanded(true)} style={styles.more} text={strings.messenger.product.showMore} />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  text: { flexShrink: 0, fontSize: 12, lineHeight: LINE, color: colorTable.colors.dark },
  more: { fontSize: 12, lineHeight: LINE },
});
