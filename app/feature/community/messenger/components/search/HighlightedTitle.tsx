import isEqual from 'fast-deep-equal';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { cutTitle, getHighlights, getSearchUsers } from '@/feature/community/messenger/components/search/highlights';
import { useSearchTerm } from '@/feature/community/messenger/components/search/searchTerm';
import { createThreadTitle } from '@/feature/community/messenger/messengerHelpers';
import { getSearchThreadById } from '@/feature/community/messenger/selectors/search';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The names of the users in a search result, with the matching parts highlighted. */
export const HighlightedTitle = ({ id }: { id: number }) => {
  const searchTerm = useSearchTerm();
  const ccUsers = useAppSelector(getSearchThreadById(id))?.ccUsers;
  const title = useAppSelector((state) => createThreadTitle(getSearchUsers(state, ccUsers)));
  const highlights = useAppSelector((state) => getHighlights(state, searchTerm, ccUsers), isEqual);
  return (
    <AnimatedLabel
      ellipsizeMode="tail"
      numberOfLines={1}
      style={styles.text}
      testID={getTestID(TEST_ID.MESSENGER.HIGHLIGHTED_TITLE, title)}
    >
      {cutTitle(title, highlights).map((piece, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: pieces have no id, and their texts may repeat.
        <AnimatedLabel key={index} style={index % 2 ? styles.highlight : styles.text}>
          {piece}
        </AnimatedLabel>
      ))}
    </AnimatedLabel>
  );
};

const { dark, orange1 } = colorTable.colors;

const styles = StyleSheet.create({
  text: { fontSize: 17, color: dark },
  highlight: { fontSize: 17, fontWeight: 'bold', color: orange1 },
});
