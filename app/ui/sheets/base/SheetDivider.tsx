import { colorTable } from '@/common/theme/colorTable';
import { ListDivider } from '@/ui/list/ListDivider';
import { useIsDark } from '@/ui/sheets/base/useIsDark';

const { gray12, gray6 } = colorTable.colors;

export const SheetDivider = ({ offset }: { offset?: number }) => (
  <ListDivider color={useIsDark() ? gray12 : gray6} offset={offset} />
);
