import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { title: string; required?: boolean; invalid?: boolean; testID?: string };

/** The title of a field, with a star if the field is required, and in red if its value is invalid. */
export const RequiredTitle = ({ title, required, invalid, testID }: Props) => (
  <AnimatedLabel style={[styles.title, invalid && styles.red]} testID={testID}>
    {title}
    {required && <AnimatedLabel style={styles.red}> *</AnimatedLabel>}
  </AnimatedLabel>
);

const { dark, red } = colorTable.colors;

const styles = StyleSheet.create({ title: { flexShrink: 1, fontSize: 17, color: dark }, red: { color: red } });
