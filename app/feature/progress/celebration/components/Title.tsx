/*
 * Shows the heading of a summary and an optional line below it, which grow into view together when
 * `visible` becomes true. `Completed` passes no subtitle, because it renders its own with the
 * total.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { AnimatedBox, type AnimatedStyleBuilder } from '@/ui/dialogs/AnimatedBox';
import { useTitleID } from '@/ui/screen/Cover';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const grow: AnimatedStyleBuilder = (value) => ({
  transform: [{ scale: value.interpolate({ inputRange: [0, 1], outputRange: [0.01, 1] }) }],
});

type Props = { title: string; subtitle?: string; visible?: boolean; onEndAnimation?: () => void };

/** The title and subtitle of a summary. */
export const Title = ({ title, subtitle = '', visible = false, onEndAnimation }: Props) => {
  // Low windows get less space above the title: 16 at a height of 700 or below, 54 above that.
  const isTall = useWindowDimensions().height > 700;
  const titleID = useTitleID();
  return (
    <AnimatedBox
      callback={onEndAnimation}
      duration={300}
      style={[styles.texts, { paddingTop: isTall ? 54 : 16 }]}
      styleBuilder={grow}
      visible={visible}
    >
      <AnimatedLabel nativeID={titleID} role="heading" style={styles.title}>
        {title}
      </AnimatedLabel>
      {!!subtitle && <AnimatedLabel style={styles.subtitle}>{subtitle}</AnimatedLabel>}
    </AnimatedBox>
  );
};

const { dark, gray } = colorTable.colors;

/**
 * An empty subtitle isn't rendered at all, so the `gap` doesn't add space below a title that
 * stands alone.
 */
const styles = StyleSheet.create({
  texts: { alignSelf: 'center', alignItems: 'center', gap: 12, maxWidth: 430, paddingHorizontal: 24 },
  title: { fontSize: 26, fontWeight: 'bold', textAlign: 'center', color: dark },
  subtitle: { fontSize: 17, textAlign: 'center', color: gray },
});
