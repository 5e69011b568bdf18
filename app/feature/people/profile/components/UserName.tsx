import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The name under a profile picture. */
export const UserName = ({ name }: { name: string }) => (
  <AnimatedLabel accessibilityRole="header" style={styles.name} testID={getTestID(TEST_ID.PROFILE.USERNAME)}>
    {name}
  </AnimatedLabel>
);

const styles = StyleSheet.create({
  name: {
    marginTop: 12,
    paddingHorizontal: 16,
    fontSize: 24,
    fontWeight: 'bold',
    textAlign: 'center',
    color: colorTable.colors.dark,
  },
});
