import type { ReactElement } from 'react';
import { colors } from '@/common/theme/colors';
import { RowTouchable, type RowTouchableProps } from '@/ui/list/RowTouchable';

/** Makes a `ListItem` pressable. */
export const ListTouchable = (props: RowTouchableProps & { children: ReactElement }) => (
  <RowTouchable {...props} color={colors.white} hoverColor={colors.gray[100]} pressedColor={colors.gray[200]} />
);
