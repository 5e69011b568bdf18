/*
 * Lists the client's threads in a popup menu whose open state belongs to the parent. The main
 * trainer's row is the list's header and the other threads are its data. The list is inverted, so
 * the header sits at the bottom and older pages load towards the top. Choosing a row closes the
 * menu and opens a thread by its id, or by the trainer's id if there is none yet.
 */
import { useMemo } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { Menu, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { appendThreads, openMessengerThread, openThreadByUserId } from '@/feature/messenger/actions/threads';
import { ContextMenu } from '@/feature/messenger/components/chatHead/ContextMenu';
import { MainTrainerItem } from '@/feature/messenger/components/threadPicker/MainTrainerItem';
import { Separator } from '@/feature/messenger/components/threadPicker/Separator';
import { ThreadItem } from '@/feature/messenger/components/threadPicker/ThreadItem';
import { once } from '@/feature/messenger/messageIds';
import { getThreadsList, getTrainerThreadId } from '@/feature/messenger/selectors/threads';

type Props = { opened: boolean; onClose: () => void };

/** The client's conversations over the chat head, the one with the main trainer nearest to it. */
export const TalkingHeadThreadPicker = ({ opened, onClose }: Props) => {
  const dispatch = useDispatch();
  const all = useAppSelector(getThreadsList);
  const ofTrainer = useAppSelector(getTrainerThreadId);
  // The trainer's thread is taken out because the header already has a row for it. With threads 7,
  // 3 and 9 and the trainer's being 3, 7 and 9 remain. The ids also serve as row keys, so they
  // must not repeat.
  const others = useMemo(() => [...once(all)].filter((id) => id !== ofTrainer), [all, ofTrainer]);
  // Closes the menu first, since `opened` is controlled by the parent and the menu wouldn't go
  // away by itself.
  const open = (threadId: number) => {
    onClose();
    dispatch(openMessengerThread(threadId));
  };
  // Takes a user's id, not a thread's, so it must not be swapped with `open`: both are plain
  // numbers and the compiler wouldn't object.
  const begin = (trainerId: number) => {
    onClose();
    dispatch(openThreadByUserId(trainerId));
  };
  // In an inverted list the header keeps its own reading direction, so the separator comes out
  // between the other threads and the trainer's row. It is left out when there are no others. The
  // end of the data is at the top, and more threads are requested when half a list's height is
  // left to scroll.
  return (
    <Menu onBackdropPress={onClose} opened={opened} renderer={ContextMenu}>
      {/* It is opened from elsewhere, and only says where. */}
      <MenuTrigger accessible={false} disabled />
      <MenuOptions>
        <FlatList
          ListHeaderComponent={
            <>
              {others.length > 0 && <Separator />}
              <MainTrainerItem onNullTrainerPress={begin} onPress={open} />
            </>
          }
          contentContainerStyle={styles.rows}
          data={others}
          inverted
          keyExtractor={String}
          onEndReached={() => dispatch(appendThreads())}
          onEndReachedThreshold={0.5}
          renderItem={({ item }) => <ThreadItem onPress={open} threadId={item} />}
          showsVerticalScrollIndicator={false}
          style={styles.list}
        />
      </MenuOptions>
    </Menu>
  );
};

/**
 * A maximum and not a fixed height: a short list takes just the room it needs, a longer one
 * scrolls.
 */
const styles = StyleSheet.create({
  list: { maxHeight: 274 },
  rows: { paddingVertical: 4 },
});
