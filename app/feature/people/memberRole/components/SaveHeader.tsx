import { strings } from '@/core/strings/strings';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

type Props = {
  title: string;
  disabled?: boolean;
  onSave?: () => void;
  /** Without this callback the button closes the screen. */
  onBack?: () => void;
};

/** The header of a screen on which staff select something for a client. It has a save button if `onSave` is set. */
export const SaveHeader = ({ title, disabled, onSave, onBack }: Props) => (
  <Header
    {...buildHeaderProps({
      headerTitle: title,
      headerLeft: <BackButton onPress={onBack} />,
      headerRight: onSave && <PrimaryText disabled={disabled} onPress={onSave} text={strings.memberRole.save} />,
    })}
  />
);
