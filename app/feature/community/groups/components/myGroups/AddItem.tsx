/*
 * Draws a tile with a picture and a short label, and passes a press on to its parent. It shares
 * its card and tile styles with tile.ts, so changes there affect it too. Screen readers get the
 * longer text of accessibilityLabel.
 */
import { Image, StyleSheet } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { tileStyles } from '@/feature/community/groups/components/myGroups/tile';
import { userGroupImages } from '@/feature/community/groups/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A tile that opens the form for a new group. */
export const AddItem = ({ onPress }: { onPress?: () => void }) => {
  // Colors both the picture and the label, so the two match in every theme.
  const color = getButtonLinkTextColor(useTheme());
  return (
    <Touchable
      accessibilityLabel={strings.groups.addNewGroup}
      onPress={onPress}
      style={[tileStyles.card, tileStyles.tile]}
      testID={getTestID(TEST_ID.MY_GROUPS.ADD_ITEM)}
    >
      <Image source={userGroupImages.addGroup} style={[styles.picture, { tintColor: color }]} />
      <AnimatedLabel style={[styles.text, { color }]}>{strings.groups.add}</AnimatedLabel>
    </Touchable>
  );
};

const styles = StyleSheet.create({ picture: { width: 64, height: 64 }, text: { marginTop: 10, fontSize: 15 } });
