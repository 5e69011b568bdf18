import type { ImageSourcePropType } from 'react-native';

/** An option in a menu, as `buildActionSheet` takes it. */
export type ActionSheetOption = {
  /** The label. The text `moreMenu.cancel` also makes this the cancel option, and `moreMenu.delete` the destructive one. */
  option: string;
  /** Without it the option only closes the menu. */
  action?: (index: number) => void;
  hide?: boolean;
  destructive?: boolean;
  disable?: boolean;
  leftIcon?: ImageSourcePropType[];
  rightIcon?: ImageSourcePropType[];
};

/** The content of an option menu. Indexes refer to `options`, and -1 means none. */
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
 * Opens an option menu, and replaces one that is still open. `onChoose` gets the index of the pressed option, also for the
 * cancel option. `onCancel` is called if the user closes the menu without pressing an option.
 */
export type ShowActionSheetWithOptions = (
  request: ActionSheetRequest,
  onChoose: (index: number) => void,
  onCancel?: () => void,
) => void;
