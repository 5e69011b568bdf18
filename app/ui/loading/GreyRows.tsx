import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { Breathing } from '@/platform/motion/Breathing';
import { column } from '@/ui/screen/screenSize';

type Props = {
  /** The height of one row. */
  height?: number;
  /** Adds a grey circle to each row, for a picture. */
  hasPictures?: boolean;
};

/** The widths of the title and of the text below it, for three rows. After that they repeat. */
const widths = [
  ['62%', '34%'],
  ['48%', '26%'],
  ['70%', '42%'],
] as const;

/** The placeholder of a list that is loading its first rows. A list that already has rows shows them while it loads. */
export const GreyRows = ({ height = 72, hasPictures = false }: Props) => {
  const window = useWindowDimensions();
  return (
    <Breathing accessibilityLabel="Loading" accessibilityRole="progressbar" accessible style={styles.list}>
      {Array.from({ length: Math.ceil(window.height / height) }, (_, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: only its position identifies a row.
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
