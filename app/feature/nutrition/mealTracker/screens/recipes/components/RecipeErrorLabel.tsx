import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAnnouncement } from '@/platform/screenReader/useAnnouncement';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** What is wrong with the field above. */
export const RecipeErrorLabel = ({ text }: { text?: string }) => {
  useAnnouncement(text);
  return text ? (
    <AnimatedLabel accessibilityLiveRegion="polite" style={styles.text}>
      {text}
    </AnimatedLabel>
  ) : null;
};

const styles = StyleSheet.create({
  text: { marginHorizontal: 16, marginTop: 8, fontSize: 13, color: colorTable.colors.red2 },
});
