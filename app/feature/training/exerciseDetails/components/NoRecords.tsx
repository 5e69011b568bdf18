import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

export const NoRecords = () => {
  const { h6 } = useTypographyVariants();
  return (
    <View style={styles.space}>
      <AnimatedLabel style={styles.text} variant={h6}>
        {strings.cardioDetails.noRecords}
      </AnimatedLabel>
    </View>
  );
};

const styles = StyleSheet.create({
  space: { alignItems: 'flex-start', justifyContent: 'flex-end', minHeight: 44, paddingVertical: 12 },
  text: { fontSize: 15, color: colorTable.cardioDetails.noStats },
});
