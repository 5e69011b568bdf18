import type { ComponentProps } from 'react';
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import type { IconDefinition } from '@/common/theme/types';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchableReimagine } from '@/ui/list/reimagine/ListTouchableReimagine';
import { XolListRightArrow } from '@/ui/list/reimagine/XolListRightArrow';
import { XolListTitle } from '@/ui/list/reimagine/XolListTitle';
import { RowLayout } from '@/ui/settings/RowLayout';
import type { SettingsRowContent } from '@/ui/settings/types';

type Props = SettingsRowContent & {
  title?: string;
  imageIcon?: ImageSourcePropType;
  icon?: IconDefinition;
  /** The text at the right. For a row with a switch: "true" if the switch is on. */
  value?: string;
  onToggleSwitch?: (isOn: boolean) => void;
};

/** On narrow phones the longest titles need two lines. */
const Title = (props: ComponentProps<typeof XolListTitle>) => <XolListTitle {...props} numberOfLines={2} />;

/** A row of the redesigned settings. */
export const SettingsItem = ({ icon, imageIcon, value, ...rest }: Props) => (
  <RowLayout
    {...rest}
    Arrow={XolListRightArrow}
    glyph={icon}
    ground={colorTable.colors.settingsBackgroundReimagine}
    isOn={value === 'true'}
    lineStyle={styles.line}
    picture={imageIcon}
    size={ListItem.Size.Dynamic}
    text={value}
    Title={Title}
    Touchable={ListTouchableReimagine}
  />
);

const styles = StyleSheet.create({
  line: { paddingVertical: 16, borderBottomWidth: 1, borderBottomColor: colors.gray[400] },
});
