import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getGoalImage } from '@/feature/progress/goals/images';
import { goalTypes } from '@/feature/progress/goals/types';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { addNew, alreadySet } = strings.goals;
type Texts = { title: string; description: string };

/** Returns the texts of a goal type. An unknown type gets the title of a custom goal, also as its description. */
const textsOf = (type: string): Texts => {
  const { title } = addNew.textGoal;
  return type in addNew ? addNew[type as keyof typeof addNew] : { title, description: title };
};

type Props = {
  type?: string;
  /** True if the client already has such a goal, and can't have another one. */
  disabled?: boolean;
};

/** A row for a type of goal that the user can add. */
export const AddGoalItem = ({ type = goalTypes.textGoal, disabled = false }: Props) => {
  const { title, description } = textsOf(type);
  return (
    <ListItem size={ListItem.Size.Dynamic}>
      <View style={[styles.row, disabled && styles.disabled]} testID={getTestID(TEST_ID.GOALS.ITEM_VIEW, title)}>
        <Image source={getGoalImage(type)} style={styles.image} />
        <View style={styles.texts}>
          <ListTitle>{title}</ListTitle>
          <AnimatedLabel style={styles.description}>{disabled ? alreadySet : description}</AnimatedLabel>
        </View>
        <ListRightArrow />
      </View>
    </ListItem>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  disabled: { opacity: 0.5 },
  image: { width: 40, height: 40 },
  texts: { flex: 1, gap: 2 },
  description: { fontSize: 14, lineHeight: 18, color: colorTable.colors.gray3 },
});
