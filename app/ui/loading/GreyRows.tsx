import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { Breathing } from '@/platform/motion/Breathing';
import { column } from '@/ui/screen/screenSize';

type Props = {
  /** Of one row. */
  height?: number;
  /** Rows begin with a picture. */
  hasPictures?: boolean;
};

/** Of the title and what stands under it, one row after another. */
const widths = [
  ['62%', '34%'],
  ['48%', '26%'],
  ['70%', '42%'],
] as const;

/** What a list looks like before its first rows have come. A list that has rows keeps them while it loads. */
export const GreyRows = ({ height = 72, hasPictures = false }: Props) => {
  const window = useWindowDimensions();
  return (
    <Breathing accessibilityLabel="Loading" accessibilityRole="progressbar" accessible style={styles.list}>
      {Array.from({ length: Math.ceil(window.height / height) }, (_, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is nothing but its place.
        <View key={row} style={[styles.row, { height }]}>
          {hasPictures && <View style={styles.picture} />}
          <View style={styles.texts}>
            {widths[row % widths.length].map((width) => (
              <View key={width} style={[styles.bar, { width }]} />
            ))}
          </View>
        </View>
      ))}
    </Breathing>
  );
};

const styles = StyleSheet.create({
  list: { ...column, flex: 1, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  picture: { width: 40, height: 40, borderRadius: 20, backgroundColor: colors.gray[400] },
  texts: { flex: 1, gap: 10 },
  bar: { height: 12, borderRadius: 6, backgroundColor: colors.gray[400] },
});
