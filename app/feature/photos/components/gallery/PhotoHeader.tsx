import { colorTable } from '@/common/theme/colorTable';
import { brandedParts } from '@/common/theme/defaultTheme';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import type { OverlayTheme } from '@/common/theme/types';
import { strings } from '@/core/strings/strings';
import { type PoseName, poses } from '@/feature/photos/types';
import { HeaderDropdownTitle } from '@/ui/headerDropdown/HeaderDropdownTitle';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { CommentsButton } from '@/ui/navbar/CommentsButton';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { EDGE_MODE } from '@/ui/screen/safeArea';

const onBlack: OverlayTheme = {
  type: 'light-content',
  appBar: { ...brandedParts.appBarDark, backgroundColor: colorTable.colors.black },
};
const names = strings.photos.dialog;
const choices = [{ data: poses.map((pose) => ({ text: names[pose], pose })) }];

type Props = {
  pose: PoseName;
  onPick: (pose: PoseName) => void;
  /** There is a photo that can be commented on, saved and deleted. */
  showMenu: boolean;
  numberOfComments?: number;
  onComment: () => void;
  onMenu: () => void;
};

export const PhotoHeader = ({ pose, onPick, showMenu, numberOfComments = 0, onComment, onMenu }: Props) => (
  <ThemeProvider overlayTheme={onBlack}>
    <Header
      {...buildHeaderProps({
        headerTitle: (
          <HeaderDropdownTitle
            alignCenter
            data={choices}
            onPress={(choice) => onPick(choice.pose)}
            title={names[pose]}
          />
        ),
        headerTitleReplaceable: false,
        headerLeft: <CloseButton />,
        headerRight: showMenu && (
          <>
            <CommentsButton count={numberOfComments} onPress={onComment} />
            <MoreButton onPress={onMenu} />
          </>
        ),
        headerEdges: { top: EDGE_MODE.OFF },
      })}
    />
  </ThemeProvider>
);
