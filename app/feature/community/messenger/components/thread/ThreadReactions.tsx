/*
 * Connects the shared reaction view to the messenger: selectors supply the reactions and user
 * details, and a chosen reaction is dispatched to the store.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { reactToMessage } from '@/feature/community/messenger/actions/reactions';
import { formatReactions } from '@/feature/community/messenger/selectors/messages';
import { selectUserInfo } from '@/feature/community/messenger/selectors/users';
import { hidesPopUp } from '@/ui/conversation/reactions/popUp';
import { ReactionProviderView } from '@/ui/conversation/reactions/ReactionProviderView';

/** Lets the user react to messages. Render it around everything in a thread that shows or changes reactions. */
export const ThreadReactions = ({ children }: { children: ReactNode }) => {
  const dispatch = useDispatch();
  // The provider reports the type before the id, while `reactToMessage` expects the id first.
  // `renderContent` spreads the props from `hidesPopUp` on a view around the children, which has
  // to fill the screen's remaining height.
  return (
    <ReactionProviderView
      onReactionSelected={(type, id) => dispatch(reactToMessage(id, type))}
      reactionsSelector={formatReactions}
      renderContent={(value) => (
        <View {...hidesPopUp(value)} style={styles.fill}>
          {children}
        </View>
      )}
      userInfoSelector={selectUserInfo}
    />
  );
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
