/*
 * Lists conversations in a popup menu and opens the chosen one. The thread ids come from the
 * store; the trainer's thread is taken out of them and gets a fixed row of its own, while the
 * others fill a paged list. Both kinds of row end in a handler made by `choose`, which closes the
 * menu and dispatches the action that opens the conversation.
 */
import { type RefObject, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Menu, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { ContextMenu } from '@/feature/community/chatHead/components/ContextMenu';
import { appendThreads, openMessengerThread, openThreadByUserId } from '@/feature/community/messenger/actions/threads';
import { MainTrainerItem } from '@/feature/community/messenger/components/threadPicker/MainTrainerItem';
import { Separator } from '@/feature/community/messenger/components/threadPicker/Separator';
import { ThreadItem } from '@/feature/community/messenger/components/threadPicker/ThreadItem';
import { once } from '@/feature/community/messenger/messageIds';
import { getThreadsList, getTrainerThreadId } from '@/feature/community/messenger/selectors/threads';
import { PagedList } from '@/ui/list/PagedList';

/**
 * The menu with the client's conversations, above the chat head. The conversation with the main trainer is at the bottom. The
 * parent opens the menu through `menu`.
 */
export const TalkingHeadThreadPicker = ({ menu }: { menu: RefObject<Menu | null> }) => {
  const dispatch = useDispatch();
  const all = useAppSelector(getThreadsList);
  const ofTrainer = useAppSelector(getTrainerThreadId);
  // The trainer's conversation has its own row below, so it would otherwise appear twice. With the
  // ids 5, 8 and 3 and the trainer's thread 8, the list gets 5 and 3.
  const others = useMemo(() => once(all).filter((id) => id !== ofTrainer), [all, ofTrainer]);
  // Builds a press handler from an action creator. The meaning of `id` depends on that creator: a
  // thread id for `openMessengerThread`, a user id for `openThreadByUserId`.
  const choose = (open: typeof openMessengerThread | typeof openThreadByUserId) => (id: number) => {
    menu.current?.close();
    dispatch(open(id));
  };
  const openThread = choose(openMessengerThread);
  // The list is inverted, so its header is drawn at the bottom, and the separator in the header
  // lies between the trainer's row and the others.
  return (
    <Menu ref={menu} renderer={ContextMenu}>
      {/* This trigger only sets the position of the menu. Users can't reach or press it. */}
      <MenuTrigger customStyles={unreachable} />
      <MenuOptions>
        <PagedList
          ListHeaderComponent={
            <>
              {others.length > 0 && <Separator />}
              <MainTrainerItem onNullTrainerPress={choose(openThreadByUserId)} onPress={openThread} />
            </>
          }
          contentContainerStyle={styles.rows}
          data={others}
          inverted
          keyExtractor={String}
          onNextPage={() => dispatch(appendThreads())}
          renderItem={({ item }) => <ThreadItem onPress={openThread} threadId={item} />}
          showsVerticalScrollIndicator={false}
          style={styles.list}
        />
      </MenuOptions>
    </Menu>
  );
};

const unreachable = { TriggerTouchableComponent: View };

const styles = StyleSheet.create({
  list: { maxHeight: 274 },
  rows: { paddingVertical: 4 },
});
