import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { ReactionList } from '@/ui/conversation/reactions/ReactionList';
import { ReactionTabs } from '@/ui/conversation/reactions/ReactionTabs';
import type { FormattedReaction } from '@/ui/conversation/reactions/reactionTypes';
import { type ReactionTab, ViewReactionsProvider } from '@/ui/conversation/reactions/viewReactions';
import { Modal } from '@/ui/screen/Modal';

type Props = { reactions: readonly FormattedReaction[]; close: () => void };

/** A full-screen list of who reacted, and how. */
export const ViewReactionsOverlay = ({ reactions, close }: Props) => {
  const [selectedTab, onTabPress] = useState<ReactionTab>('all');
  return (
    <Modal animationType="slide" onRequestClose={close} transparent visible>
      <SafeAreaView edges={['top']} style={styles.shade}>
        <View style={styles.page}>
          <View style={styles.close}>
            <ImageButton
              accessibilityLabel={strings.dialogs.close}
              hitSlop={12}
              icon={buttonIcons.closeWithoutCircle}
              onPress={close}
              style={styles.icon}
            />
          </View>
          <ViewReactionsProvider value={{ selectedTab, onTabPress }}>
            <ReactionTabs reactions={reactions} />
            <ReactionList reactions={reactions} />
          </ViewReactionsProvider>
        </View>
      </SafeAreaView>
    </Modal>
  );
};

const { blackWithOpacity, dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  shade: { flex: 1, backgroundColor: blackWithOpacity },
  page: {
    flex: 1,
    marginTop: 24,
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
    overflow: 'hidden',
    backgroundColor: white,
  },
  close: { alignItems: 'flex-start', padding: 16 },
  icon: { width: 24, height: 24, tintColor: dark },
});
