import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The title of a goal's or a habit's tile. */
export const Title = ({ title = '' }: { title?: string }) => (
  <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
);

const styles = StyleSheet.create({
  title: {
    flexShrink: 1,
    minHeight: 24,
    fontSize: 17,
    lineHeight: 22,
    fontWeight: '500',
    color: colorTable.colors.dark,
  },
});
