import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useAllowFontScale } from '@/ui/text/FontScalingProvider';
import { folded } from '@/ui/text/folded';

const LINE = 16;

/** A product's description. The part that doesn't fit next to the picture can be expanded. */
export const ProductDescription = ({ text, hasDiscount }: { text: string; hasDiscount: boolean }) => {
  const [isExpanded, setExpanded] = useState(false);
  const [isCut, setCut] = useState(false);
  const { fontScale } = useWindowDimensions();
  const { allowFontScaling } = useAllowFontScale();
  const lines = hasDiscount ? 2 : 3;
  // The lines grow with the device's font size. Otherwise the last one would be cut in half.
  const room = lines * LINE * (allowFontScaling ? fontScale : 1);
  const isFolded = isCut && !isExpanded;
  return (
    <>
      <View style={!isExpanded && [folded, { maxHeight: room }]}>
        <AnimatedLabel
          numberOfLines={isFolded ? lines - 1 : undefined}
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
