import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';

const { lightGrayBorder1, white } = colorTable.colors;

/** Styles for the groups on the home screens. */
export const tileStyles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 12, borderColor: lightGrayBorder1, backgroundColor: white },
  tile: { width: 120, height: 144, alignItems: 'center', justifyContent: 'center', padding: 8 },
  wide: { width: '100%', height: 80, flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
});
