import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const RecipeHint = ({ text }: { text: string }) => <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>;

const styles = StyleSheet.create({
  text: { marginHorizontal: 16, marginTop: 8, fontSize: 13, color: colorTable.colors.gray },
});
