import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { AlertLabel } from '@/ui/text/AlertLabel';

/** The error message of the field above. */
export const RecipeErrorLabel = ({ text }: { text?: string }) => <AlertLabel style={styles.text}>{text}</AlertLabel>;

const styles = StyleSheet.create({
  text: { marginHorizontal: 16, marginTop: 8, fontSize: 13, color: colorTable.colors.red2 },
});
