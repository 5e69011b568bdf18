/*
 * Builds the navigation bar for selecting a workout, with a button that hands the thread and the
 * workout id to the comment screen. The selection itself is held by the parent.
 */
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { openCommentFileScreen } from '@/feature/community/messenger/actions/media';
import { ImportTypes } from '@/feature/training/workoutLibrary/importing/types';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

type Props = { threadId: number; workoutId?: number };

/** Continues with the selected workout, or closes the screen. */
export const ImportWodHeader = ({ threadId, workoutId }: Props) => {
  const dispatch = useDispatch();
  // Compares with undefined, so that an id of 0 would still count as a selection. The media data
  // has no `uri`, which is how the comment screen recognizes a workout.
  const goOn = () =>
    workoutId !== undefined && dispatch(openCommentFileScreen({ threadId, mediaData: { fileType: 'wod', workoutId } }));
  return (
    <Header
      {...buildHeaderProps({
        headerTitle: ImportTypes.masterWorkouts,
        headerLeft: <BackButton />,
        headerRight: <PrimaryText disabled={workoutId === undefined} onPress={goOn} text={strings.navbar.next} />,
      })}
    />
  );
};
