import { strings } from '@/core/strings/strings';
import type { ActionSheetOption, ShowActionSheetWithOptions } from '@/ui/sheets/action/types';

/** Returns a function that opens a menu with these options. Each option runs its own action. */
export const buildActionSheet =
  (
    options: readonly ActionSheetOption[] = [],
    showActionSheetWithOptions: ShowActionSheetWithOptions,
    title: string | null = null,
    selectedOption: string | null = null,
  ) =>
  () => {
    const visible = options.filter(({ hide }) => !hide);
    const run = (index: number) => visible[index]?.action?.(index);
    const cancelButtonIndex = visible.findIndex(({ option }) => option === strings.moreMenu.cancel);
    showActionSheetWithOptions(
      {
        title,
        options: visible.map(({ option }) => option),
        destructiveButtonIndex: visible.findIndex(
          ({ option, destructive }) => destructive || option === strings.moreMenu.delete,
        ),
        cancelButtonIndex,
        disabledButtonIndexes: visible.flatMap(({ disable }, index) => (disable ? index : [])),
        leftIcons: visible.map(({ leftIcon }) => leftIcon),
        rightIcons: visible.map(({ rightIcon }) => rightIcon),
        selectedOptionIndex: visible.findIndex(({ option }) => option === selectedOption),
      },
      run,
      cancelButtonIndex < 0 ? undefined : () => run(cancelButtonIndex),
    );
  };
