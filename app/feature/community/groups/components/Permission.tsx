import { StyleSheet } from 'react-native';
import { strings } from '@/core/strings/strings';
import { FormRow } from '@/feature/community/groups/components/FormRow';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** Shows who can post in the group, with a link to change it. */
export const Permission = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <FormRow label={strings.groups.canPost}>
    <LinkButton onPress={onPress} testID={TEST_ID.MY_GROUPS.PERMISSION} text={text} textStyle={styles.link} />
  </FormRow>
);

const styles = StyleSheet.create({ link: { fontSize: 17 } });
