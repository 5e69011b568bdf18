/*
 * Combines the Xol row, title and icon into an action sheet item through the shared builder, so
 * only the parts and the line style are set here.
 */
import { colorTable } from '@/common/theme/colorTable';
import { buildActionSheetItem } from '@/ui/sheets/action/ActionSheetItem';
import { XolSheetIcon } from '@/ui/sheets/reimagine/XolSheetIcon';
import { XolSheetItem } from '@/ui/sheets/reimagine/XolSheetItem';
import { XolSheetTitle } from '@/ui/sheets/reimagine/XolSheetTitle';

export const XolActionSheetItem = buildActionSheetItem({
  Item: XolSheetItem,
  Title: XolSheetTitle,
  Icon: XolSheetIcon,
  lineStyle: {
    marginHorizontal: 10,
    borderBottomWidth: 1,
    borderBottomColor: colorTable.colors.lightGrayBlueBorder,
  },
});
