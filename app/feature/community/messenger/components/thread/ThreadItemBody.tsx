/*
 * Renders text with one of two parsers. If mentions are available in the thread, the text goes
 * through `MessageTextParser` inside a provider for that thread, otherwise through
 * `HyperLinkParser`.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { HyperLinkParser } from '@/feature/community/messenger/components/text/HyperLinkParser';
import { MentionSearchProvider } from '@/feature/community/messenger/components/text/MentionSearchProvider';
import { MessageTextParser } from '@/feature/community/messenger/components/text/MessageTextParser';
import { isMentionAvailable } from '@/feature/community/messenger/selectors/threads';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** The text of a message, a photo, a file or a card. */
export const ThreadItemBody = ({ threadId, children = '' }: { threadId?: number; children?: string }) => {
  // The comparison with `undefined` lets a thread with the id 0 through to the selector, which a
  // check for truthiness would not.
  const canMention = useAppSelector((state) => threadId !== undefined && isMentionAvailable(threadId)(state));
  const label = { text: children, style: styles.text, testID: TEST_ID.MESSENGER.THREAD_ITEM };
  // `canMention` is already false without a thread id. The first condition is there for
  // TypeScript, which needs it to treat `threadId` as a number below.
  if (threadId === undefined || !canMention) return <HyperLinkParser {...label} />;
  return (
    <MentionSearchProvider threadId={threadId}>
      <MessageTextParser {...label} showLink />
    </MentionSearchProvider>
  );
};

const styles = StyleSheet.create({
  text: { marginBottom: 4, fontSize: 17, lineHeight: 22, color: colorTable.colors.dark },
});
