import type { ImageSourcePropType } from 'react-native';

/** One entry of an option menu, as `buildActionSheet` takes it. */
export type ActionSheetOption = {
  /** The label. The texts `moreMenu.cancel` and `moreMenu.delete` also make the entry the way out, or the destructive one. */
  option: string;
  /** Without it the option only closes the menu. */
  action?: (index: number) => void;
  hide?: boolean;
  destructive?: boolean;
  disable?: boolean;
  leftIcon?: ImageSourcePropType[];
  rightIcon?: ImageSourcePropType[];
};

/** What an option menu shows. Indexes count within `options`; -1 stands for none. */
export type ActionSheetRequest = {
  title?: string | null;
  options: string[];
  destructiveButtonIndex?: number;
  cancelButtonIndex?: number;
  disabledButtonIndexes?: number[];
  leftIcons?: ActionSheetOption['leftIcon'][];
  rightIcons?: ActionSheetOption['rightIcon'][];
  selectedOptionIndex?: number;
};

/**
 * Opens an option menu, in place of one that is still open. `onChoose` is given the index of the pressed option, the one
 * for cancelling included; `onCancel` is called when the user leaves the menu without pressing any.
 */
export type ShowActionSheetWithOptions = (
  request: ActionSheetRequest,
  onChoose: (index: number) => void,
  onCancel?: () => void,
) => void;
