import { strings } from '@/core/strings/strings';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

type Props = {
  title: string;
  disabled?: boolean;
  onSave?: () => void;
  /** Leaves the screen, unless it says otherwise. */
  onBack?: () => void;
};

/** The header of a screen on which something about a client is chosen, and where needed saved. */
export const SaveHeader = ({ title, disabled, onSave, onBack }: Props) => (
  <Header
    {...buildHeaderProps({
      headerTitle: title,
      headerLeft: <BackButton onPress={onBack} />,
      headerRight: onSave && <PrimaryText disabled={disabled} onPress={onSave} text={strings.memberRole.save} />,
    })}
  />
);
