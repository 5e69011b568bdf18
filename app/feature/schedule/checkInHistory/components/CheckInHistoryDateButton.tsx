import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { checkInHistoryImages } from '@/feature/schedule/checkInHistory/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { H5, Sp } from '@/ui/text/Typography';

/** Shows the selected date range. A press lets the user select another one. */
export const CheckInHistoryDateButton = ({ text, onPress }: { text: string; onPress: () => void }) => {
  const color = getButtonLinkTextColor(useTheme());
  if (useFeatureFlags().allowTotalRedesign) {
    return (
      <View style={styles.title}>
        <H5 style={styles.text}>{text}</H5>
        <Touchable accessibilityLabel="Change dates" hitSlop={12} onPress={onPress}>
          <Icon color={colorTable.colors.black} icon={icons.farCalendarDay} />
        </Touchable>
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <Touchable onPress={onPress} style={[styles.pill, { borderColor: color }]}>
        <Image source={checkInHistoryImages.calendar} style={[styles.icon, { tintColor: color }]} />
        <Sp numberOfLines={1} style={[styles.text, { color }]}>
          {text}
        </Sp>
      </Touchable>
    </View>
  );
};

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  text: { flexShrink: 1, flexGrow: 1 },
  row: { flexDirection: 'row', justifyContent: 'flex-end', padding: 16 },
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 20,
  },
  icon: { width: 18, height: 18 },
});
