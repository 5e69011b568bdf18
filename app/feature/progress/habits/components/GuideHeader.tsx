/*
 * Renders the head of a habit form from plain props: texts on the left and a picture looked up by
 * habit type on the right.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getHabitPicture } from '@/feature/progress/habits/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The description is left out when it is missing or empty; the double negation keeps an empty
 * string from being rendered directly inside a View, which React Native doesn't allow.
 */
type Props = { type: string; title: string; description?: string };

/** The title, description and picture of the habit that is being scheduled. */
export const GuideHeader = ({ type, title, description }: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <AnimatedLabel accessibilityRole="header" style={styles.title}>
        {title}
      </AnimatedLabel>
      {!!description && <AnimatedLabel style={styles.description}>{description}</AnimatedLabel>}
    </View>
    <Image source={getHabitPicture(type)} style={styles.picture} />
  </View>
);

const { dark, darkGray } = colorTable.colors;

/**
 * The texts flex around the fixed picture, so long titles wrap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  texts: { flex: 1, gap: 6 },
  title: { fontSize: 21, lineHeight: 29, fontWeight: '500', color: dark },
  description: { fontSize: 17, lineHeight: 23, color: darkGray },
  picture: { width: 96, height: 84 },
});
