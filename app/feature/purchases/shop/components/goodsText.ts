import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';

const { dark, gray3 } = colorTable.colors;

/** Text styles for the shop's cards. */
export const goodsText = StyleSheet.create({
  price: { fontSize: 22, lineHeight: 28, fontWeight: 'bold', color: dark },
  small: { fontSize: 14, lineHeight: 20, color: gray3 },
  struck: { textDecorationLine: 'line-through' },
  /** Capitalized, because the club's system has no fixed spelling. */
  words: { textTransform: 'capitalize' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  end: { marginLeft: 'auto' },
});
