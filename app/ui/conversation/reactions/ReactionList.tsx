/*
 * Turns groups of reactions into a flat, scrolling list with one row for each user and kind. The
 * selected tab comes from `ViewReactionsContext`, and the function that finds a user's name and
 * picture comes from `ReactionPopUpContext`. Each row reads its own user from the store.
 */
import { useContext, useMemo } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { reactionNames, reactionPictures } from '@/ui/conversation/reactions/pictures';
import { ReactionPopUpContext } from '@/ui/conversation/reactions/popUp';
import type { FormattedReaction, ReactionType } from '@/ui/conversation/reactions/reactionTypes';
import { ViewReactionsContext } from '@/ui/conversation/reactions/viewReactions';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const ReactionItem = ({ type, user }: { type: ReactionType; user: number }) => {
  const { userInfoSelector } = useContext(ReactionPopUpContext);
  // `userInfoSelector` makes a selector for one user. `useMemo` keeps this selector between
  // renders, so that anything it has stored, such as a result object, isn't lost.
  const { name, profileIconUrl } = useAppSelector(useMemo(() => userInfoSelector(user), [userInfoSelector, user]));
  return (
    <View accessibilityLabel={`${name}, ${reactionNames[type]}`} accessible style={styles.row}>
      <View>
        <ProfilePicture profileIconUrl={profileIconUrl} size={ProfilePicture.Size.ExtraMedium} />
        <Image source={reactionPictures[type]} style={styles.reaction} />
      </View>
      <AnimatedLabel numberOfLines={1} style={styles.name}>
        {name}
      </AnimatedLabel>
    </View>
  );
};

/** Lists the users who reacted, filtered by the selected tab. */
export const ReactionList = ({ reactions }: { reactions: readonly FormattedReaction[] }) => {
  const { selectedTab } = useContext(ViewReactionsContext);
  const { bottom } = useSafeAreaInsets();
  // Cheer from 200 and thumbs up from 100 and 101 give three rows for `all`, and two for the
  // thumbs-up tab. A user who gave two kinds has two rows under `all`, so the key of a row needs
  // both the kind and the user.
  const rows = reactions
    .filter(({ type }) => selectedTab === 'all' || type === selectedTab)
    .flatMap(({ type, users }) => users.map((user) => ({ type, user })));
  return (
    <FlatList
      contentContainerStyle={{ paddingBottom: bottom }}
      data={rows}
      keyExtractor={({ type, user }) => `${type} ${user}`}
      renderItem={({ item }) => <ReactionItem {...item} />}
    />
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8, paddingHorizontal: 16 },
  reaction: { position: 'absolute', right: -4, bottom: -4, width: 24, height: 24 },
  name: { flex: 1, fontSize: 17, color: colorTable.colors.dark },
});
