import type { ReactElement } from 'react';
import type { GestureResponderEvent, ImageSourcePropType } from 'react-native';
import type { IconDefinition } from '@/common/theme/types';

/** The content of a settings row in both looks. */
export type SettingsRowContent = {
  onPress?: (event: GestureResponderEvent) => void;
  /** The colour of the icon at the left. The default is the theme's colour for icons. */
  tintColor?: string;
  /** Keeps the original colours of the icon. */
  withoutTintColor?: boolean;
  /** A second line below the title. */
  description?: string;
  betaFeature?: boolean;
  /** Adds space between the value and the arrow at the right edge of the row. */
  valueMargin?: boolean;
  /** Another icon before the arrow or the switch. */
  rightIcon?: ImageSourcePropType;
  /** Shows a warning icon, because a setting needs the user's attention. */
  hasWarning?: boolean;
  /** The row ends with a switch, and only the switch can be pressed. */
  switchType?: boolean;
  /** The row only shows its value, and can't be pressed. */
  renderValueOnly?: boolean;
  /** Disables the row, but not its switch. */
  disabled?: boolean;
  testID?: string;
};

/** A row in a list of settings, in either look. */
export type SettingsRow = SettingsRowContent & {
  /** Must be unique in the section. */
  id: string;
  /** The title of the row. */
  name?: string;
  /** The icon at the left: from the icon table, or an image. */
  icon?: IconDefinition;
  imageIcon?: ImageSourcePropType;
  /** The text at the right. For a row with a switch: "true" if the switch is on. */
  value?: string;
  /** Called with the row's name when the user moves the switch. */
  onToggleSwitch?: (name: string) => void;
  hide?: boolean;
  /** Adds space below the row, because it is the last one of a group. */
  paddingBottom?: boolean;
};

/** An entry of a section that draws its entries with its own `renderItem`. */
export type SettingsBlock = { id: string; hide?: boolean };

type Section<Row> = {
  title?: string;
  data: Row[];
  hide?: boolean;
  hideHeaderSection?: boolean;
  topSeparator?: boolean;
  bottomSeparator?: boolean;
  /** A link at the right of the title. */
  action?: { text?: string; onPress?: () => void; icon?: ImageSourcePropType; testID?: string };
};

/** A group of settings. With `renderItem` the section renders its entries itself, such as an image, a grid or a button. */
export type SettingsSection =
  | (Section<SettingsRow> & { renderItem?: undefined })
  | (Section<SettingsBlock> & { renderItem: (entry: SettingsBlock) => ReactElement | null });

export type SettingsListProps = {
  data: SettingsSection[];
  ListHeaderComponent?: ReactElement;
  ListFooterComponent?: ReactElement;
};
