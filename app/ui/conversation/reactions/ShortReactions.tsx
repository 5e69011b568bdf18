import { Image, View } from 'react-native';
import { styles } from '@/ui/conversation/reactions/DefaultReactions';
import { reactionPictures } from '@/ui/conversation/reactions/pictures';
import { ReactionButton, type ReactionsProps } from '@/ui/conversation/reactions/ReactionButton';
import { countOf, shownCount } from '@/ui/conversation/reactions/reactionTypes';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows all kinds of reactions in one pill, with their total number. */
export const ShortReactions = ({ reactions, ...rest }: ReactionsProps) => (
  <View style={styles.pill} testID={getTestID(TEST_ID.MESSENGER.REACTIONS.SHORT_VIEW)}>
    {reactions.map((reaction) => (
      <ReactionButton key={reaction.type} {...rest} reaction={reaction}>
        <Image source={reactionPictures[reaction.type]} style={styles.picture} />
      </ReactionButton>
    ))}
    <AnimatedLabel style={styles.count}>{shownCount(countOf(reactions))}</AnimatedLabel>
  </View>
);
