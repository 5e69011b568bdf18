import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { value: string; maxLength: number };

/** Shows the length of a text and its limit, such as "12/160". */
export const TextBoxLimit = ({ value, maxLength }: Props) => (
  <AnimatedLabel style={styles.limit}>{`${value.length}/${maxLength}`}</AnimatedLabel>
);

const styles = StyleSheet.create({
  limit: {
    marginHorizontal: 16,
    marginBottom: 8,
    fontSize: 11,
    textAlign: 'right',
    color: colorTable.colors.grayAluminium,
  },
});
