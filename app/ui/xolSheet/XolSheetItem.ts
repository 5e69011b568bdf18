/*
 * Builds a sheet row whose height of 54 is also exported.
 */
import { buildSheetItem } from '@/ui/sheet/SheetItem';

export const SHEET_ITEM_HEIGHT = 54;

export const XolSheetItem = buildSheetItem({ height: SHEET_ITEM_HEIGHT, paddingHorizontal: 5 });
