/*
 * Draws a filter icon and, while filters are active, a badge with their number over its corner.
 * Colours that the caller leaves out come from the theme or are derived from the other colours.
 * The redesign flag only switches the icon image.
 */
import { type GestureResponderEvent, Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { filterButtonImages } from '@/ui/buttons/action/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { Badge } from '@/ui/images/badges/Badge';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getReadable } from '@/ui/navbar/themeColorGetters';

type Props = {
  /** The number of active filters. */
  count?: number;
  /** The width and height of the touch area. */
  size?: number;
  iconColor?: string;
  /** The background colour of the badge with the number of filters. */
  color?: string;
  /** The colour of the badge's border. */
  borderColor?: string;
  /** The colour of the badge's text. */
  textColor?: string;
  onPress?: (event: GestureResponderEvent) => void;
};

const { black, blue2, white } = colorTable.colors;
/**
 * Read once, when the module loads.
 */
const label = strings.clientFilter.clientFilter;

export const FilterButton = ({ count = 0, size = 24, onPress, ...colors }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { buttons, filterBadge, texts } = useTheme();
  // The order matters, because later defaults use earlier values: `borderColor` needs `color` and
  // `iconColor`, and reading them before they are set would throw. A caller who passes only
  // `color` gets a border derived from it, and also a text colour if the theme has none. Defaults
  // replace `undefined` but not `null`.
  const {
    iconColor = buttons.link.text.color ?? blue2,
    color = filterBadge.backgroundColor,
    borderColor = getReadable(white, color, iconColor),
    textColor = texts.general.color ?? getReadable(color, white, black),
  } = colors;
  const { filter, filterBold } = filterButtonImages;
  return (
    <Touchable
      accessibilityLabel={count > 0 ? `${label} (${count})` : label}
      onPress={onPress}
      style={[styles.button, { width: size, height: size }]}
      testID={getTestID(TEST_ID.FILTER_BUTTON.OPEN)}
    >
      <Image source={allowTotalRedesign ? filterBold : filter} style={{ tintColor: iconColor }} />
      {count > 0 && (
        <View style={styles.badge}>
          <Badge
            backgroundColor={color}
            borderColor={borderColor}
            color={textColor}
            count={count}
            type={Badge.Type.Filter}
          />
        </View>
      )}
    </Touchable>
  );
};

/**
 * The negative offsets push the badge 6 above and 9 beyond the right edge. Being absolute, it
 * doesn't shift the icon when it appears.
 */
const styles = StyleSheet.create({
  button: { flexShrink: 0, alignItems: 'center', justifyContent: 'center' },
  badge: { position: 'absolute', top: -6, right: -9 },
});
