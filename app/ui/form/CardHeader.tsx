/*
 * Renders a card's title as an animated label. The props in `sectionHeading` are spread first, so
 * the local `style` replaces a `style` that they may contain instead of merging with it.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { sectionHeading } from '@/ui/text/sectionHeading';
import { XolAnimatedLabel } from '@/ui/text/XolAnimatedLabel';

/** The bold title of a card. */
export const CardHeader = ({ title }: { title?: string }) => (
  <XolAnimatedLabel {...sectionHeading} style={styles.title}>
    {title}
  </XolAnimatedLabel>
);

const styles = StyleSheet.create({
  title: {
    marginHorizontal: 16,
    paddingTop: 10,
    fontSize: 17,
    lineHeight: 21,
    fontWeight: '900',
    color: colorTable.colors.dark,
  },
});
