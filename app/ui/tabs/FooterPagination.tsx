import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

type Props = { number?: number; active?: number; style?: StyleProp<ViewStyle> };

/** A row with a dot for each page. The dot of the active page is filled. */
export const FooterPagination = ({ number = 0, active = 0, style }: Props) => {
  const color = getButtonLinkTextColor(useTheme());
  return (
    <View style={[styles.row, style]}>
      {Array.from({ length: number }, (_, page) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: only its position identifies a dot
          key={page}
          style={[styles.dot, { borderColor: color }, page === active && { backgroundColor: color }]}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    height: 24,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    backgroundColor: colorTable.colors.transparent,
    pointerEvents: 'none',
  },
  dot: { width: 10, height: 10, marginHorizontal: 3, borderWidth: 1, borderRadius: 5 },
});
