/*
 * Builds an action sheet item from this folder's row, title and icon. The line is inset by 10 on
 * both sides, so it doesn't reach the edges of the row.
 */
import { colorTable } from '@/common/theme/colorTable';
import { buildActionSheetItem } from '@/ui/actionsheet/ActionSheetItem';
import { XolSheetIcon } from '@/ui/xolSheet/XolSheetIcon';
import { XolSheetItem } from '@/ui/xolSheet/XolSheetItem';
import { XolSheetTitle } from '@/ui/xolSheet/XolSheetTitle';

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
