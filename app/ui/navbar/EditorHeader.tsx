import { strings } from '@/core/strings/strings';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

type Props = {
  title: string;
  /** What is new is added, and what is there is saved. */
  isNew?: boolean;
  /** It can't be saved as it is. */
  disabled?: boolean;
  onSave: () => void;
  /** Leaves the screen, unless it says otherwise. */
  onBack?: () => void;
};

/** The header of a screen on which one thing is made or changed. */
export const EditorHeader = ({ title, isNew = false, disabled, onSave, onBack }: Props) => (
  <Header
    {...buildHeaderProps({
      headerTitle: title,
      headerLeft: <BackButton close={!isNew} onPress={onBack} />,
      headerRight: (
        <PrimaryText disabled={disabled} onPress={onSave} text={isNew ? strings.navbar.add : strings.navbar.save} />
      ),
    })}
  />
);
