import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { AddReactionButton } from '@/ui/conversation/reactions/AddReactionButton';
import type { ItemId } from '@/ui/conversation/reactions/reactionTypes';
import { ThreadItemReactions } from '@/ui/conversation/reactions/ThreadItemReactions';

type Props = {
  id: ItemId;
  /** Selects whether the server has received the message or comment. Before that, users can't react to it. */
  selectSendSucceed: (id: ItemId) => (state: RootState) => boolean;
};

/** The reactions to a message or comment, and the button that adds a reaction. */
export const ThreadItemFooter = ({ id, selectSendSucceed }: Props) => {
  const isSent = useAppSelector(selectSendSucceed(id));
  return (
    <View style={styles.row}>
      <ThreadItemReactions id={id} />
      {isSent && <AddReactionButton id={id} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', gap: 8 },
});
