import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { resetSelectedWorkout, saveSelectedWorkout } from '@/feature/training/workoutLibrary/importing/actions';
import { ImportLayout, type SearchProps } from '@/feature/training/workoutLibrary/importing/components/ImportLayout';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

type Props = SearchProps & { title: string; children: ReactNode };

/** Has the trainer choose workouts, and copies them into the phase that is open in the client's program. */
export const ImportScreen = ({ title, ...rest }: Props) => {
  const dispatch = useDispatch();
  const { selectedWorkoutList, showProgressBar } = useAppSelector((state) => state.videoWorkout.importWorkout);
  const { length } = selectedWorkoutList;
  const leave = () => dispatch(resetSelectedWorkout());
  const { button } = strings.videoWorkout.import;
  const header = (
    <Header
      {...buildHeaderProps({
        headerTitle: title,
        headerLeft: <BackButton onPress={leave} />,
        headerRight: (
          <PrimaryText
            disabled={!length}
            onPress={() => dispatch(saveSelectedWorkout(length))}
            text={length ? `${button} (${length})` : button}
          />
        ),
      })}
      disabled={showProgressBar}
    />
  );
  return <ImportLayout {...rest} header={header} isBusy={showProgressBar} onBack={leave} />;
};
