import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text?: string; noMargin?: boolean; testID?: string };

/** The grey value at the right of a settings row. */
export const ItemValue = ({ text = '', noMargin, testID }: Props) =>
  text ? (
    <AnimatedLabel
      style={[styles.value, !noMargin && styles.margin]}
      testID={getTestID(testID) ?? getTestID(TEST_ID.ITEM_VALUE.LABEL, text)}
    >
      {text}
    </AnimatedLabel>
  ) : null;

const styles = StyleSheet.create({
  value: { fontSize: 16, color: colorTable.colors.gray },
  margin: { marginRight: 12 },
});
