import type { ReactNode } from 'react';
import { strings } from '@/core/strings/strings';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

type Props = {
  title?: ReactNode;
  /** What is new is added, and what is there is saved. */
  isNew?: boolean;
  /** In place of either. */
  headerRightText?: string;
  /** The screen is only left, since what is chosen on it counts at once. */
  hideHeaderRight?: boolean;
  /** It can't be saved as it is. */
  disabled?: boolean;
  onSave?: () => void;
  /** Leaves the screen, unless it says otherwise. */
  onBack?: () => void;
};

const { add, save } = strings.navbar;

/** The header of a screen on which one thing is made or changed. */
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
