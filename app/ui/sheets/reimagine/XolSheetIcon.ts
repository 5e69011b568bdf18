/*
 * Builds the Xol sheet icon with the shared builder.
 */
import { colorTable } from '@/common/theme/colorTable';
import { buildSheetIcon } from '@/ui/sheets/base/SheetIcon';

export const XolSheetIcon = buildSheetIcon(17, colorTable.colors.black2);
