import { strings } from '@/core/strings/strings';
import { OPEN_MODE, type OpenMode } from '@/feature/people/clients/types/session';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';

type Props = {
  mode?: OpenMode;
  onFilterNote: () => void;
  openEditor: () => void;
};

const { add, filter, title } = strings.trainerNote;

export const NoteHeader = ({ mode = OPEN_MODE.POP_UP, onFilterNote, openEditor }: Props) => (
  <Header
    {...buildHeaderProps({
      headerTitle: title,
      headerLeft: <BackButton close={mode === OPEN_MODE.POP_UP} />,
      headerRight: (
        <>
          <NavbarItem accessibilityLabel={filter.title} icon={navbarImages.filter} onPress={onFilterNote} />
          <NavbarItem
            accessibilityLabel={add}
            icon={navbarImages.addNote}
            onPress={openEditor}
            testID={TEST_ID.NAV_BAR.NOTES}
          />
        </>
      ),
    })}
  />
);
