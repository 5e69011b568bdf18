import type { ReactElement } from 'react';
import type { GestureResponderEvent, ImageSourcePropType } from 'react-native';
import type { IconDefinition } from '@/common/theme/types';

/** What a row of settings has in both looks. */
export type SettingsRowContent = {
  onPress?: (event: GestureResponderEvent) => void;
  /** Of the picture at the left. It has the theme's general colour when nothing is said. */
  tintColor?: string;
  /** The picture keeps its own colours. */
  withoutTintColor?: boolean;
  /** A second line under the title. */
  description?: string;
  betaFeature?: boolean;
  /** The value keeps room beside the arrow. */
  valueMargin?: boolean;
  /** A further picture before the arrow or the switch. */
  rightIcon?: ImageSourcePropType;
  /** Something there needs looking after. */
  hasWarning?: boolean;
  /** The row ends in a switch, and only the switch can be pressed. */
  switchType?: boolean;
  /** The row tells its value and leads nowhere. */
  renderValueOnly?: boolean;
  /** The row can't be pressed. Its switch still can. */
  disabled?: boolean;
  testID?: string;
};

/** One row of a list of settings, in either look. */
export type SettingsRow = SettingsRowContent & {
  /** Unlike the others of its section. */
  id: string;
  /** Its title. */
  name?: string;
  /** A glyph at the left, or a picture. */
  icon?: IconDefinition;
  imageIcon?: ImageSourcePropType;
  /** The text at the right. The switch of a switch row is on when it is "true". */
  value?: string;
  /** Told the row's name when its switch is moved. */
  onToggleSwitch?: (name: string) => void;
  hide?: boolean;
  /** The row ends a group: room follows. */
  paddingBottom?: boolean;
};

/** What a section draws by itself. */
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

/** A group of settings. With `renderItem` it draws its entries itself: a header with a picture, a grid, a button. */
export type SettingsSection =
  | (Section<SettingsRow> & { renderItem?: undefined })
  | (Section<SettingsBlock> & { renderItem: (entry: SettingsBlock) => ReactElement | null });

export type SettingsListProps = {
  data: SettingsSection[];
  ListHeaderComponent?: ReactElement;
  ListFooterComponent?: ReactElement;
};
