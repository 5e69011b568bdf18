import { strings } from '@/core/strings/strings';
import { BlackHeader } from '@/feature/progress/photos/components/gallery/BlackHeader';
import { type PoseName, poses } from '@/feature/progress/photos/types';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';
import { CommentsButton } from '@/ui/navbar/CommentsButton';
import { MoreButton } from '@/ui/navbar/MoreButton';

const names = strings.photos.dialog;
const choices = [{ data: poses.map((pose) => ({ text: names[pose], pose })) }];

type Props = {
  pose: PoseName;
  onPick: (pose: PoseName) => void;
  /** True if there is a photo that can be commented on, saved and deleted. */
  showMenu: boolean;
  numberOfComments?: number;
  onComment: () => void;
  onMenu: () => void;
};

export const PhotoHeader = ({ pose, onPick, showMenu, numberOfComments = 0, onComment, onMenu }: Props) => (
  <BlackHeader
    // The gallery adds the insets itself, because its header isn't at the screen's upper edge when the gallery is rotated.
    headerEdges={{}}
    right={
      showMenu && (
        <>
          <CommentsButton count={numberOfComments} onPress={onComment} />
          <MoreButton onPress={onMenu} />
        </>
      )
    }
    title={
      <HeaderDropdownTitle alignCenter data={choices} onPress={(choice) => onPick(choice.pose)} title={names[pose]} />
    }
  />
);
