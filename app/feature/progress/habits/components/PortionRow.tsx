import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { handImages } from '@/feature/progress/habits/images';
import { displayNutritionValue, type Portion } from '@/feature/progress/habits/portions';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type RowProps = Portion & { onPress?: () => void };

const Row = ({ id, title, value, onPress }: RowProps) => (
  <ListTouchable onPress={onPress}>
    <ListItem size={ListItem.Size.Medium}>
      <View style={styles.row}>
        <Image resizeMode="contain" source={handImages[id]} style={styles.hand} />
        <ListTitle>{title}</ListTitle>
        <AnimatedLabel style={styles.value}>{displayNutritionValue(id, value)}</AnimatedLabel>
        <ListRightArrow />
      </View>
    </ListItem>
  </ListTouchable>
);

const AMOUNTS = [1, 2, 3, 4, 5, 6, 7, 8];

type Props = Portion & { onChange: (amount: number) => void };

/** A row that sets how many hands of a portion belong to a meal. */
export const PortionRow = ({ onChange, ...portion }: Props) => (
  <PickerListWithHooks
    data={AMOUNTS.map((value) => ({ value, label: displayNutritionValue(portion.id, value) }))}
    defaultValue={portion.value}
    onSave={onChange}
    touchable={false}
  >
    <Row {...portion} />
  </PickerListWithHooks>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  hand: { width: 32, height: 32, marginRight: 12 },
  value: {
    flex: 1,
    marginLeft: 8,
    marginRight: 14,
    fontSize: 16,
    textAlign: 'right',
    color: colorTable.colors.grayAluminium,
  },
});
