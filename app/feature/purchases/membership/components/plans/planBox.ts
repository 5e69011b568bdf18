import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';

const { dark, lightGray, white } = colorTable.colors;

/** The style of all boxes that show a plan: an outline in the classic design, a shadow in the redesign. */
export const planBox = StyleSheet.create({
  box: { gap: 8, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: lightGray, backgroundColor: white },
  raised: { borderWidth: 0, boxShadow: '0 2px 12px rgba(36, 31, 32, 0.12)' },
  name: { fontSize: 18, lineHeight: 24, fontWeight: 'bold', color: dark },
});
