import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openCommentFileScreen } from '@/feature/community/messenger/actions/media';
import { resetSelectedWorkout } from '@/feature/training/workoutLibrary/importing/actions';
import { getSelectedWorkouts } from '@/feature/training/workoutLibrary/importing/selectors';
import { ImportTypes } from '@/feature/training/workoutLibrary/importing/types';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

/** Goes on with the workout that is chosen, or leaves without one. */
export const ImportWodHeader = ({ threadId }: { threadId: number }) => {
  const dispatch = useDispatch();
  const [chosen] = useAppSelector(getSelectedWorkouts);
  const goOn = () =>
    chosen &&
    dispatch(openCommentFileScreen({ threadId, mediaData: { fileType: 'wod', workoutId: Number(chosen.id) } }));
  return (
    <Header
      {...buildHeaderProps({
        headerTitle: ImportTypes.masterWorkouts,
        headerLeft: <BackButton onPress={() => dispatch(resetSelectedWorkout())} />,
        headerRight: <PrimaryText disabled={!chosen?.id} onPress={goOn} text={strings.navbar.next} />,
      })}
    />
  );
};
