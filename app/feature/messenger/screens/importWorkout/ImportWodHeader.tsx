/*
 * Builds the header for picking a workout, with a back button that resets the selection and a
 * button that goes on to the comment screen. The selection lives in the store, so this header
 * follows a choice made elsewhere on the screen.
 */
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { resetSelectedWorkout } from '@/feature/importWorkouts/actions';
import { getSelectedWorkouts } from '@/feature/importWorkouts/selectors';
import { ImportTypes } from '@/feature/importWorkouts/types';
import { openCommentFileScreen } from '@/feature/messenger/actions/media';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

/** Goes on with the workout that is chosen, or leaves without one. */
export const ImportWodHeader = ({ threadId }: { threadId: number }) => {
  const dispatch = useDispatch();
  // Only the first selected workout counts. With none selected this is undefined, which keeps the
  // button disabled.
  const [chosen] = useAppSelector(getSelectedWorkouts);
  // The action carries the thread and the file type but not the workout, which stays in the store.
  const goOn = () => dispatch(openCommentFileScreen({ threadId, mediaData: { fileType: 'wod' } }));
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
