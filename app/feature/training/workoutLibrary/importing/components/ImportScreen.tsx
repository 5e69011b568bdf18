/*
 * Holds the selection for one phase and starts the import. The child list gets the selection and a
 * toggle through a render function, so different lists can share this screen. Pressing the header
 * button dispatches the selected workouts, and each finished one is then removed from the
 * selection through `onDone`. What is left afterwards can be imported again.
 */
import { type ReactNode, useCallback } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useLeaveScreen } from '@/common/navigation/useLeaveScreen';
import * as User from '@/common/user/selectors';
import { useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { importWorkouts } from '@/feature/training/workoutLibrary/importing/actions';
import { ImportLayout, type SearchProps } from '@/feature/training/workoutLibrary/importing/components/ImportLayout';
import type { Choice, ChosenWorkout } from '@/feature/training/workoutLibrary/importing/types';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

/** The selected workouts that haven't been copied yet, in the order of selection. */
type Held = { chosen: readonly ChosenWorkout[] };
/**
 * Shared start value, also used when nothing is held. Updates build new objects and never change
 * it.
 */
const nothing: Held = { chosen: [] };
const without = (id: number) => (workout: ChosenWorkout) => workout.id !== id;

type Props = SearchProps & { title: string; planID: number; children: (choice: Choice) => ReactNode };

/** Lets the trainer select workouts, and copies them into a phase. */
export const ImportScreen = ({ title, planID, children, ...rest }: Props) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const [{ chosen }, hold, entries, readHeld] = useWorkflow('importWorkouts', String(planID), nothing);
  const [isSaving, press] = useSaving(entries);
  useUnsaved(() => chosen.length > 0, { entries });
  // Toggles a workout. With 4 and 7 selected, pressing 7 leaves one other, which is shorter, so
  // the result is 4. Pressing 9 removes nothing, so 9 is added at the end: 4, 7, 9. Only the id
  // and name are kept, not the whole workout. The stable callback lets memoized rows skip
  // redrawing.
  const choose = useCallback(
    ({ id, name }: ChosenWorkout) =>
      hold((last) => {
        const others = last.chosen.filter(without(id));
        return { chosen: others.length < last.chosen.length ? others : [...others, { id, name }] };
      }),
    [hold],
  );
  const copy = () =>
    press(() => {
      // Reads the selection at the time of the press, not the one from the last render.
      const { chosen: workouts } = readHeld() ?? nothing;
      // Works on the latest selection, because it runs once per workout as the copies finish. If 2
      // of 1, 2, 3 is refused, only 2 stays.
      const onDone = (id: number) => hold((last) => ({ chosen: last.chosen.filter(without(id)) }));
      dispatch(importWorkouts({ planID, userID: User.id(getState()), workouts, onDone }));
    });
  const leave = useLeaveScreen();
  const { length } = chosen;
  const { button } = strings.videoWorkout.import;
  const header = (
    <Header
      {...buildHeaderProps({
        headerTitle: title,
        headerLeft: <BackButton />,
        headerRight: <PrimaryText disabled={!length} onPress={copy} text={length ? `${button} (${length})` : button} />,
      })}
      disabled={isSaving}
    />
  );
  return (
    <ImportLayout {...rest} header={header} isBusy={isSaving} onBack={leave}>
      {children({ chosen, onChoose: choose })}
    </ImportLayout>
  );
};
