import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { toHexWithAlpha } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { BreakPoint } from '@/ui/screen/screenSize';
import type { TabsProps } from '@/ui/tabs/Tabs';
import { useScrollToSelected } from '@/ui/tabs/useScrollToSelected';
import { XolAnimatedLabel } from '@/ui/text/XolAnimatedLabel';

/** The redesigned version of `Tabs`: connected segments, two of which fill the width of a phone. */
export const XolTabs = <Value,>({ data, selected, onChange, backgroundColor, disabled = false }: TabsProps<Value>) => {
  const width = Math.min(useWindowDimensions().width, BreakPoint.LG);
  const linkColor = getButtonLinkTextColor(useTheme());
  const { bar, measure } = useScrollToSelected(data, selected);
  return (
    <View style={[styles.band, { backgroundColor }]}>
      <ScrollView {...bar} style={styles.strip}>
        {data.map(({ title, value }, index) => {
          const isSelected = value === selected;
          return (
            <Touchable
              key={`${title}-${value}`}
              accessibilityRole="tab"
              aria-selected={isSelected}
              disabled={disabled}
              onLayout={measure(index)}
              onPress={() => onChange(value)}
              style={[
                styles.segment,
                { width: width * (data.length > 1 ? 0.45 : 0.9) },
                index === 0 && styles.first,
                index === data.length - 1 && styles.last,
                isSelected && { borderColor: linkColor, backgroundColor: toHexWithAlpha(linkColor) },
                disabled && styles.disabled,
              ]}
              testID={getTestID(TEST_ID.TABS.ITEM, title)}
            >
              <XolAnimatedLabel numberOfLines={1} style={[styles.label, isSelected && { color: linkColor }]}>
                {capitalizeFirstLetterOfString(title)}
              </XolAnimatedLabel>
            </Touchable>
          );
        })}
      </ScrollView>
    </View>
  );
};

const RADIUS = 12;

const styles = StyleSheet.create({
  band: { height: 64, width: '100%', alignItems: 'center', justifyContent: 'center' },
  strip: { maxWidth: '100%', flexGrow: 0, borderRadius: RADIUS },
  segment: {
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: colors.gray[500],
  },
  first: { borderTopLeftRadius: RADIUS, borderBottomLeftRadius: RADIUS },
  last: { borderTopRightRadius: RADIUS, borderBottomRightRadius: RADIUS },
  disabled: { opacity: 0.5 },
  label: { fontSize: 15, color: colors.neutral[500] },
});
