/*
 * Builds the Xol sheet row with a fixed, exported height.
 */
import { buildSheetItem } from '@/ui/sheets/base/SheetItem';

export const SHEET_ITEM_HEIGHT = 54;

export const XolSheetItem = buildSheetItem({ height: SHEET_ITEM_HEIGHT, paddingHorizontal: 5 });
