import { type ReactNode, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Menu, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import {
  appendThreads,
  switchMessengerThread,
  switchThreadByUserId,
} from '@/feature/community/messenger/actions/threads';
import { ArrowIcon } from '@/feature/community/messenger/components/threadPicker/ArrowIcon';
import { MainTrainerItem } from '@/feature/community/messenger/components/threadPicker/MainTrainerItem';
import { Separator } from '@/feature/community/messenger/components/threadPicker/Separator';
import { ThreadItem } from '@/feature/community/messenger/components/threadPicker/ThreadItem';
import { once } from '@/feature/community/messenger/messageIds';
import { getThreadsList, getTrainerThreadId, hasMainTrainer } from '@/feature/community/messenger/selectors/threads';
import { Touchable } from '@/ui/buttons/Touchable';
import { ListItem } from '@/ui/list/ListItem';
import { PagedList } from '@/ui/list/PagedList';
import { CenteredHeaderContextMenu } from '@/ui/menus/header/HeaderContextMenu';

type ListProps = {
  threadIds: readonly number[];
  showsTrainer: boolean;
  onPress: (threadId: number) => void;
  onNullTrainerPress: (trainerId: number) => void;
};

const getItemLayout = (_data: unknown, index: number) => ({
  length: ListItem.Height.Medium,
  offset: ListItem.Height.Medium * index,
  index,
});

const ThreadList = ({ threadIds, showsTrainer, onPress, onNullTrainerPress }: ListProps) => {
  const dispatch = useDispatch();
  return (
    <PagedList
      data={threadIds}
      // `getItemLayout` assumes that the list only contains threads. A row for the main trainer above them would make the
      // positions wrong.
      getItemLayout={showsTrainer ? undefined : getItemLayout}
      keyExtractor={String}
      ListHeaderComponent={
        showsTrainer ? (
          <>
            <MainTrainerItem onNullTrainerPress={onNullTrainerPress} onPress={onPress} />
            {threadIds.length > 0 && <Separator />}
          </>
        ) : undefined
      }
      onNextPage={() => dispatch(appendThreads())}
      renderItem={({ item }) => <ThreadItem onPress={onPress} threadId={item} />}
    />
  );
};

type Props = {
  /** The thread that the screen shows, if there is one. */
  threadId?: number;
  /** The name for screen readers, if the children contain no text. */
  label?: string;
  /** Called before another thread opens, so that the screen can ask the user first. Call `goOn` to open the thread. */
  leaveFor?: (goOn: () => void) => void;
  children: ReactNode;
};

export const goOnAtOnce = (goOn: () => void) => goOn();

/** Makes the title of the current conversation open a list of the other ones. */
export const ThreadPicker = ({ threadId, label, leaveFor = goOnAtOnce, children }: Props) => {
  const dispatch = useDispatch();
  const menu = useRef<Menu>(null);
  const [isOpen, setOpen] = useState(false);
  const all = useAppSelector(getThreadsList);
  const ofTrainer = useAppSelector(getTrainerThreadId);
  // True if the list also offers the conversation with the main trainer. False if the screen already shows this conversation,
  // which has no `threadId` until somebody has started it.
  const showsTrainer = useAppSelector(hasMainTrainer) && threadId !== undefined && threadId !== ofTrainer;
  const others = useMemo(
    () => once(all).filter((id) => id !== threadId && id !== ofTrainer),
    [all, ofTrainer, threadId],
  );
  if (!others.length && !showsTrainer) return <View style={styles.title}>{children}</View>;

  const choose = (open: typeof switchMessengerThread | typeof switchThreadByUserId) => (id: number) => {
    menu.current?.close();
    leaveFor(() => dispatch(open(id)));
  };
  return (
    <Menu
      onClose={() => setOpen(false)}
      onOpen={() => setOpen(true)}
      ref={menu}
      renderer={CenteredHeaderContextMenu}
      style={styles.button}
    >
      <MenuTrigger accessibilityLabel={label} customStyles={{ TriggerTouchableComponent: Touchable }}>
        <View style={styles.title}>
          {children}
          <ArrowIcon collapse={!isOpen} />
        </View>
      </MenuTrigger>
      <MenuOptions customStyles={{ optionsWrapper: styles.list }}>
        <ThreadList
          onNullTrainerPress={choose(switchThreadByUserId)}
          onPress={choose(switchMessengerThread)}
          showsTrainer={showsTrainer}
          threadIds={others}
        />
      </MenuOptions>
    </Menu>
  );
};

const styles = StyleSheet.create({
  button: { flexShrink: 1 },
  title: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  list: { flexShrink: 1, width: 300 },
});
