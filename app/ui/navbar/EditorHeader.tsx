import type { ReactNode } from 'react';
import { strings } from '@/core/strings/strings';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

type Props = {
  title?: ReactNode;
  /** Changes the button's text from "Save" to "Add". */
  isNew?: boolean;
  /** Replaces the text "Save" or "Add". */
  headerRightText?: string;
  /** Hides the button, because each change on the screen is saved at once. */
  hideHeaderRight?: boolean;
  /** Disables the button, because the item can't be saved as it is. */
  disabled?: boolean;
  onSave?: () => void;
  /** Replaces the action of the back button. The default leaves the screen. */
  onBack?: () => void;
};

const { add, save } = strings.navbar;

/** The header of a screen on which the user creates or changes an item. */
export const EditorHeader = ({
  title = '',
  isNew = false,
  headerRightText = isNew ? add : save,
  hideHeaderRight = false,
  disabled,
  onSave,
  onBack,
}: Props) => (
  <Header
    {...buildHeaderProps({
      headerTitle: title,
      headerLeft: <BackButton close={!isNew} onPress={onBack} />,
      headerRight: !hideHeaderRight && <PrimaryText disabled={disabled} onPress={onSave} text={headerRightText} />,
    })}
  />
);
