import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

type Props = { title: string; value?: string };

/** A row with the name and the value of one result of an activity. */
export const Stat = ({ title, value }: Props) => {
  const { p } = useTypographyVariants();
  return (
    <View style={styles.row}>
      <AnimatedLabel style={styles.title} variant={p}>
        {title}
      </AnimatedLabel>
      {!!value && (
        <AnimatedLabel style={styles.value} variant={p}>
          {value}
        </AnimatedLabel>
      )}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 48, gap: 12 },
  title: { fontSize: 16, color: gray3 },
  value: { flexShrink: 1, fontSize: 17, fontWeight: '700', color: dark },
});
