import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { HyperLinkView } from '@/ui/text/HyperLinkView';

/** The text of a message, or what was written to a photo, a file or a card. */
export const ThreadItemBody = ({ children }: { threadId?: number; children?: string }) => (
  <HyperLinkView linkDefault linkStyle={styles.link} testID={getTestID(TEST_ID.MESSENGER.THREAD_ITEM)}>
    <AnimatedLabel style={styles.text}>{children}</AnimatedLabel>
  </HyperLinkView>
);

const { dark, lightBlue } = colorTable.colors;

const styles = StyleSheet.create({
  text: { marginBottom: 4, fontSize: 17, lineHeight: 22, color: dark },
  link: { color: lightBlue },
});
