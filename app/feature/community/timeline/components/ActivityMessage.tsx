import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { Link } from '@/feature/community/timeline/links';
import { LinkText } from '@/ui/buttons/LinkText';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { message: (string | Link)[]; onPress: (link: Link) => void };

/** A sentence with links. */
export const ActivityMessage = ({ message, onPress }: Props) => (
  <AnimatedLabel style={styles.text} testID={getTestID(TEST_ID.ACTIVITY_LIST_ITEM.MESSAGE)}>
    {message.map((piece, index) => {
      if (typeof piece === 'string') return piece;
      // The space and the punctuation after a name aren't part of the link.
      const name = piece.value.replace(/[\s.,]+$/, '');
      return [
        // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a sentence keep their order.
        <LinkText key={index} onPress={() => onPress(piece)} style={styles.link} text={name} />,
        piece.value.slice(name.length),
      ];
    })}
  </AnimatedLabel>
);

const styles = StyleSheet.create({
  text: { fontSize: 17, lineHeight: 23, color: colorTable.colors.dark },
  link: { fontSize: 17 },
});
