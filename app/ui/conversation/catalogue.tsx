import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { dayjs } from '@/common/dates/dayjs';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { urlScheme } from '@/core/server/endpoints';
import { useAppSelector } from '@/core/store/select';
import { ComposerInput, type ComposerInputHandle } from '@/ui/conversation/composer/ComposerInput';
import { SendButton } from '@/ui/conversation/composer/SendButton';
import { isCompactAfter, isFirstOfDay } from '@/ui/conversation/neighbours';
import { RetrySendError } from '@/ui/conversation/RetrySendError';
import { hidesPopUp } from '@/ui/conversation/reactions/popUp';
import { ReactionProviderView } from '@/ui/conversation/reactions/ReactionProviderView';
import { groupReactions, type ItemId } from '@/ui/conversation/reactions/reactionTypes';
import { ThreadItemFooter } from '@/ui/conversation/ThreadItemFooter';
import { ThreadLikeItemDecorator } from '@/ui/conversation/ThreadLikeItemDecorator';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Message = {
  id: number;
  sender: number;
  time: string;
  text: string;
  reactions: { reaction: string; user: number }[];
  hasFailed?: boolean;
};

const people = ['Tara Quinn', 'Ben Shore', 'Mia Holm'];
const pictures = ['tara', 'ben', 'clara'];
const ago = (minutes: number) => dayjs.utc().subtract(minutes, 'minute').format('YYYY-MM-DDTHH:mm:ss');
const by = (reaction: string, ...users: number[]) => users.map((user) => ({ reaction, user }));

const first: Message[] = [
  {
    id: 1,
    sender: 1,
    time: ago(3000),
    text: 'Five easy kilometres along the river, done!',
    reactions: by('cheer', 0, 2),
  },
  {
    id: 2,
    sender: 0,
    time: ago(1500),
    text: 'Great pace. Keep the last one for Friday, then we look at your squat.',
    reactions: [...by('thumbsUp', 1), ...by('confetti', 1, 2), ...by('taunts', 2)],
  },
  { id: 3, sender: 0, time: ago(1495), text: 'And sleep in on Saturday.', reactions: [] },
  { id: 4, sender: 1, time: ago(4), text: 'Is the gym open on the holiday?', reactions: [], hasFailed: true },
];

/** The messages of this example. In the app, messages are in the store. */
let messages = first;

const Thread = () => {
  const [, redraw] = useState(0);
  const [isEmpty, setEmpty] = useState(true);
  const input = useRef<ComposerInputHandle>(null);
  const ownID = useAppSelector((state) => User.id(state, true));
  const change = (next: Message[]) => {
    messages = next;
    redraw((count) => count + 1);
  };
  const react = (reaction: string, id: ItemId) =>
    change(
      messages.map((message) => {
        if (message.id !== id) return message;
        const others = message.reactions.filter((one) => one.reaction !== reaction || one.user !== ownID);
        const isTakenBack = others.length < message.reactions.length;
        return { ...message, reactions: isTakenBack ? others : [...others, { reaction, user: ownID }] };
      }),
    );
  const send = async () => {
    const text = (await input.current?.takeInputValue())?.trim() || '👍';
    setEmpty(true);
    change([...messages, { id: messages.length + 1, sender: 1, time: ago(0), text, reactions: [] }]);
  };
  return (
    <View style={styles.thread}>
      <ReactionProviderView
        onReactionSelected={react}
        reactionsSelector={(id) => () => groupReactions(messages.find((message) => message.id === id)?.reactions ?? [])}
        renderContent={(popUp) => (
          <View style={styles.content} {...hidesPopUp(popUp)}>
            <ScrollView keyboardShouldPersistTaps="handled">
              {messages.map((message, index) => (
                <ThreadLikeItemDecorator
                  // Without a store, a row isn't rendered again when its reactions change. So the reactions are part of its
                  // key.
                  key={`${message.id} ${message.reactions.map(({ reaction }) => reaction)}`}
                  compactItem={isCompactAfter(messages[index - 1], message)}
                  name={people[message.sender]}
                  senderImageUrl={`${urlScheme.host}/media/${pictures[message.sender]}.png`}
                  sentTime={message.time}
                  showDayTitle={isFirstOfDay(messages[index - 1], message)}
                >
                  <AnimatedLabel style={styles.text}>{message.text}</AnimatedLabel>
                  {message.hasFailed && (
                    <RetrySendError
                      onDelete={() => change(messages.filter((other) => other !== message))}
                      onRetry={() =>
                        change(messages.map((one) => (one === message ? { ...one, hasFailed: false } : one)))
                      }
                    />
                  )}
                  <ThreadItemFooter id={message.id} selectSendSucceed={() => () => !message.hasFailed} />
                </ThreadLikeItemDecorator>
              ))}
            </ScrollView>
            <View style={styles.composer}>
              <ComposerInput onChange={(text) => setEmpty(!text.trim())} ref={input} />
              <View style={styles.buttons}>
                <SendButton onPress={send} showLike={isEmpty} />
              </View>
            </View>
          </View>
        )}
        userInfoSelector={(user) => () => infos[user] ?? infos[1]}
      />
    </View>
  );
};

const infos = people.map((name, user) => ({ name, profileIconUrl: `${urlScheme.host}/media/${pictures[user]}.png` }));

const SendButtons = () => (
  <View style={styles.row}>
    <SendButton onPress={() => {}} showLike />
    <SendButton onPress={() => {}} sendingLike showLike />
    <SendButton disabled onPress={() => {}} showLike={false} />
    <SendButton onPress={() => {}} showLike={false} />
  </View>
);

const { dark, listSeparatorColor } = colorTable.colors;

const styles = StyleSheet.create({
  thread: { height: 600, borderTopWidth: 1, borderBottomWidth: 1, borderColor: listSeparatorColor },
  content: { flex: 1 },
  text: { marginBottom: 4, fontSize: 17, lineHeight: 22, color: dark },
  composer: { gap: 6, padding: 16, paddingTop: 12, borderTopWidth: 1, borderColor: listSeparatorColor },
  buttons: { alignItems: 'flex-end' },
  row: { flexDirection: 'row', gap: 16, paddingHorizontal: 16 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Messages or comments, their reactions and the composer', Component: Thread },
  { title: 'Send button: nothing written, a thumbs-up on its way, disabled, a text', Component: SendButtons },
];
