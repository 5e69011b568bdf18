/*
 * Fills the place of the message list as long as the selected recipients have no thread. The texts
 * depend on the send type and the number of clients, both read from the store: a group greeting, a
 * note about separate messages, or an invitation to write to a single client. It renders nothing
 * during the thread lookup or without recipients.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getFindThreadProgress,
  getSelectedClients,
  getSendType,
} from '@/feature/community/messenger/selectors/compose';
import { MessageSendType } from '@/feature/community/messenger/types';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.messenger;

const Explanation = ({ title, children }: { title: string; children: ReactNode }) => (
  // Scrollable, because a keyboard and many recipients may leave little space.
  <ScrollView contentContainerStyle={styles.area}>
    <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
    {children}
  </ScrollView>
);
const Line = ({ children }: { children: string }) => <AnimatedLabel style={styles.line}>{children}</AnimatedLabel>;

/** Explains how the message will be sent, while there is no thread to show. */
export const NewMessageComposeEmptyScreen = () => {
  const clients = useAppSelector(getSelectedClients);
  const sendType = useAppSelector(getSendType);
  const isSearching = useAppSelector(getFindThreadProgress);
  // Prevents an explanation from flashing up just before an existing thread is found. The return
  // comes after all selectors, so the order of hooks stays the same.
  if (isSearching) return null;
  if (sendType === MessageSendType.Group) {
    // The count includes the user: three selected clients give 4.
    return (
      <Explanation title={texts.sayHelloToEveryone}>
        <Line>{`${texts.the1} ${clients.length + 1} ${texts.ofYouHaventSpokenBefore}`}</Line>
        <Line>{texts.sayHelloToEveryone}</Line>
      </Explanation>
    );
  }
  // Group was handled above, so several clients here get separate messages.
  if (clients.length > 1) {
    return (
      <Explanation title={texts.messagingEveryoneSeparately}>
        <Line>{texts.magicWandNull}</Line>
      </Explanation>
    );
  }
  // The text below reads clients[0], which needs at least one client. A missing first name becomes
  // an empty string rather than the word "undefined".
  if (!clients.length) return null;
  const { nullScreenNoMessagesTextBefore, nullScreenNoMessagesTextAfter, nullScreenNoMessagesTitle } = texts;
  return (
    <NullScreen
      text={`${nullScreenNoMessagesTextBefore} ${clients[0].firstName ?? ''} ${nullScreenNoMessagesTextAfter}`}
      title={nullScreenNoMessagesTitle}
      type={NullScreen.Type.NoMessages}
    />
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  area: { flexGrow: 1, justifyContent: 'center', gap: 8 },
  title: { marginHorizontal: 16, fontSize: 20, textAlign: 'center', color: dark },
  line: { marginHorizontal: 30, fontSize: 15, lineHeight: 21, textAlign: 'center', color: gray3 },
});
