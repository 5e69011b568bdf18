/*
 * Builds a sheet header by handing this folder's container and title to the shared builder.
 */
import { buildSheetHeader } from '@/ui/sheet/SheetHeader';
import { XolSheetHeaderContainer } from '@/ui/xolSheet/XolSheetHeaderContainer';
import { XolSheetHeaderTitle } from '@/ui/xolSheet/XolSheetHeaderTitle';

export const XolSheetHeader = buildSheetHeader(XolSheetHeaderContainer, XolSheetHeaderTitle);
