import { type ReactNode, useContext } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { reactionNames, reactionPictures } from '@/ui/conversation/reactions/pictures';
import { countOf, type FormattedReaction } from '@/ui/conversation/reactions/reactionTypes';
import { type ReactionTab, ViewReactionsContext } from '@/ui/conversation/reactions/viewReactions';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { all } = strings.messengerReactionView;

const Tab = ({
  tab,
  name,
  count,
  children,
}: {
  tab: ReactionTab;
  name: string;
  count: number;
  children: ReactNode;
}) => {
  const { selectedTab, onTabPress } = useContext(ViewReactionsContext);
  const isSelected = tab === selectedTab;
  return (
    <Touchable
      accessibilityLabel={`${name}, ${count}`}
      accessibilityRole="tab"
      aria-selected={isSelected}
      onPress={() => onTabPress(tab)}
      style={[styles.tab, isSelected && styles.selected]}
    >
      {children}
      <AnimatedLabel style={styles.text}>{count}</AnimatedLabel>
    </Touchable>
  );
};

/** A tab for all reactions, then one for each kind. */
export const ReactionTabs = ({ reactions }: { reactions: readonly FormattedReaction[] }) => (
  <View accessibilityRole="tablist" style={styles.row}>
    <Tab count={countOf(reactions)} name={all} tab="all">
      <AnimatedLabel style={styles.text}>{all}</AnimatedLabel>
    </Tab>
    {reactions.map(({ type, users }) => (
      <Tab key={type} count={users.length} name={reactionNames[type]} tab={type}>
        <Image source={reactionPictures[type]} style={styles.picture} />
      </Tab>
    ))}
  </View>
);

const { dark, lightBlue, lightGrayBorder } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    height: 44,
    borderBottomWidth: 2,
    borderBottomColor: lightGrayBorder,
  },
  selected: { borderBottomColor: lightBlue },
  text: { fontSize: 15, color: dark },
  picture: { width: 24, height: 24 },
});
