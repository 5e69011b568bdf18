/*
 * Builds the sheet header from the Xol container and title, using the shared header builder.
 */
import { buildSheetHeader } from '@/ui/sheets/base/SheetHeader';
import { XolSheetHeaderContainer } from '@/ui/sheets/reimagine/XolSheetHeaderContainer';
import { XolSheetHeaderTitle } from '@/ui/sheets/reimagine/XolSheetHeaderTitle';

export const XolSheetHeader = buildSheetHeader(XolSheetHeaderContainer, XolSheetHeaderTitle);
