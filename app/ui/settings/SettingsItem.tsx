import type { ImageSourcePropType } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { IconDefinition } from '@/common/theme/types';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { RowLayout } from '@/ui/settings/RowLayout';
import type { SettingsRowContent } from '@/ui/settings/types';

type Props = SettingsRowContent & {
  title: string;
  icon?: ImageSourcePropType;
  /** An icon from the icon table. Replaces the image. */
  glyph?: IconDefinition;
  /** The text at the right. For a row with a switch: true if the switch is on. */
  value?: string | number | boolean;
  onToggleSwitch?: (isOn: boolean) => void;
};

/** A row of the classic settings. */
export const SettingsItem = ({ icon, value, ...rest }: Props) => (
  <RowLayout
    {...rest}
    Arrow={ListRightArrow}
    ground={colorTable.colors.white}
    isOn={value === true}
    picture={icon}
    size={rest.description ? ListItem.Size.Dynamic : ListItem.Size.Settings}
    text={value ? String(value) : ''}
    Title={ListTitle}
    Touchable={ListTouchable}
  />
);
