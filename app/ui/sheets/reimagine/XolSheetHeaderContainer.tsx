/*
 * Configures the shared header container with a white background, a grab bar and a thin bottom
 * border.
 */
import { colorTable } from '@/common/theme/colorTable';
import { buildSheetHeaderContainer } from '@/ui/sheets/base/SheetHeaderContainer';

export { SHEET_HEADER_MIN_HEIGHT } from '@/ui/sheets/base/SheetHeaderContainer';

const { darkGrayWithOpacity3, white } = colorTable.colors;

/**
 * The radius is half the bar's height, which makes its ends fully round.
 */
export const XolSheetHeaderContainer = buildSheetHeaderContainer({
  background: white,
  grabBar: { width: 36, height: 5, marginTop: 4, borderRadius: 2.5, backgroundColor: darkGrayWithOpacity3 },
  panel: { borderBottomWidth: 0.33, borderBottomColor: darkGrayWithOpacity3 },
});
