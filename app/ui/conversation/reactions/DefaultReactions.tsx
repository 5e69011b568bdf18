/*
 * Draws the grouped reactions as a row of pills in the order in which they come. The item's ID and
 * the handler for the full list go unchanged to `ReactionButton`, which handles the presses and
 * decides whether the `own` style applies. The pill itself adds the picture and the count, which
 * `shownCount` shortens for large numbers.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { reactionPictures } from '@/ui/conversation/reactions/pictures';
import { ReactionButton, type ReactionsProps } from '@/ui/conversation/reactions/ReactionButton';
import { shownCount } from '@/ui/conversation/reactions/reactionTypes';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows a pill for each kind of reaction. It has an outline if the current user has reacted in the same way. */
export const DefaultReactions = ({ reactions, ...rest }: ReactionsProps) => (
  <View style={styles.row} testID={getTestID(TEST_ID.MESSENGER.REACTIONS.DEFAULT_VIEW)}>
    {reactions.map((reaction) => (
      <ReactionButton key={reaction.type} {...rest} ownStyle={styles.own} reaction={reaction} style={styles.pill}>
        <Image source={reactionPictures[reaction.type]} style={styles.picture} />
        <AnimatedLabel style={styles.count}>{shownCount(reaction.users.length)}</AnimatedLabel>
      </ReactionButton>
    ))}
  </View>
);

/**
 * The pill's border has the colour of its background, so it is there but can't be seen. `own`
 * changes just its colour, so the pill keeps its size when the user adds or removes a reaction.
 */
const { gray3, lightBlue, lightGray4 } = colorTable.colors;

/** `ShortReactions` uses the same styles. */
export const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: lightGray4,
    backgroundColor: lightGray4,
  },
  own: { borderColor: lightBlue },
  picture: { width: 16, height: 16 },
  count: { fontSize: 12, lineHeight: 16, color: gray3 },
});
