import { type ReactNode, useCallback, useRef } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import {
  resetSelectedWorkout,
  saveSelectedWorkout,
  saveSelectedWorkoutList,
} from '@/feature/training/workoutLibrary/importing/actions';
import { ImportLayout, type SearchProps } from '@/feature/training/workoutLibrary/importing/components/ImportLayout';
import { showProgressAlert } from '@/ui/dialogs/alertDialogs';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

/** Whoever is called to a conversation and shares a workout there chooses it in the same place of the store. */
const useOwnChoice = () => {
  const { dispatch, getState } = useStore<RootState>();
  const own = useRef<PlanWorkout[]>([]);
  useFocusEffect(
    useCallback(() => {
      if (own.current.length) dispatch(saveSelectedWorkoutList(own.current));
      return () => {
        const { selectedWorkoutList, showProgressBar } = getState().videoWorkout.importWorkout;
        own.current = showProgressBar ? [] : selectedWorkoutList;
      };
    }, [dispatch, getState]),
  );
};

type Props = SearchProps & { title: string; children: ReactNode };

/** Has the trainer choose workouts, and copies them into the phase that is open in the client's program. */
export const ImportScreen = ({ title, ...rest }: Props) => {
  const dispatch = useDispatch();
  useOwnChoice();
  const { selectedWorkoutList, showProgressBar } = useAppSelector((state) => state.videoWorkout.importWorkout);
  const { length } = selectedWorkoutList;
  const leave = () => dispatch(resetSelectedWorkout());
  // In another client's account it would end halfway.
  useUnsaved(() => showProgressBar, { ask: showProgressAlert });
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
