import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { alert } from '@/platform/alert/alert';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/** A question mark beside a field or a heading. A press explains the field in an alert. */
export const HintButton = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <ImageButton
    accessibilityLabel={`About ${title}`}
    icon={buttonIcons.question}
    onPress={() => alert.show({ title, message: subtitle })}
    style={styles.icon}
    testID={getTestID(TEST_ID.HINT_BUTTON, title)}
  />
);

const styles = StyleSheet.create({ icon: { width: 24, height: 24, tintColor: colorTable.colors.lightGray } });
