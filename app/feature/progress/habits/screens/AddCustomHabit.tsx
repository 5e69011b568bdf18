/*
 * Builds one form for three cases, told apart by `customType` from the route and by the habit in
 * the store. useHabitEditor holds the values and takes an onSave callback, which dispatches
 * addMasterHabit for a habit of the business and saveCustomHabit for the other two. The name can
 * be typed only if neither source supplies one.
 */
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { addMasterHabit, saveCustomHabit } from '@/feature/progress/habits/actions';
import { GuideHeader } from '@/feature/progress/habits/components/GuideHeader';
import { HabitEditor } from '@/feature/progress/habits/components/HabitEditor';
import { SearchHabit } from '@/feature/progress/habits/components/SearchHabit';
import { format, masterFormat } from '@/feature/progress/habits/habitRequest';
import { getCustomHabitState } from '@/feature/progress/habits/selectors';
import { HABIT_TYPES } from '@/feature/progress/habits/types';
import { useHabitEditor } from '@/feature/progress/habits/useHabitEditor';

const type = HABIT_TYPES.customHabit;

/** The form for a habit with a custom name: a new one, an existing one, or one that the business offers. */
export const AddCustomHabit = ({ route: { params } }: ScreenProps<'AddCustomHabit'>) => {
  const customType = params?.customType;
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const { customHabitInfo, customTypeList } = useAppSelector(getCustomHabitState);
  // Keep a copy of the habit, because the next form that opens resets it in the store, while this screen may still be closing.
  const [habit] = useState(customType ? undefined : customHabitInfo);
  const knownName = customType?.name ?? habit?.name;
  const editor = useHabitEditor({
    kind: customType ? `${type}_${customType.customTypeID}` : type,
    habit,
    more: { name: '' },
    onSave: (schedule, { name }) => {
      // `isComplete` is declared further down, so this callback must not run before the render has
      // passed that line. A typed name of only spaces ends here, without a dispatch.
      if (!isComplete) return;
      const values = { ...schedule, userID, type };
      if (customType) {
        const masterHabit = masterFormat({ ...values, customTypeID: customType.customTypeID });
        dispatch(addMasterHabit({ customType, masterHabit }));
        return;
      }
      // A typed name that equals a listed one takes over its customTypeID. Spaces at the ends are
      // ignored, but upper and lower case count as different.
      const customTypeID = customTypeList.find((one) => one.name === name.trim())?.customTypeID;
      // An edit carries `seen`, the habit formatted without the new schedule, next to the changed
      // values. A new habit has no earlier state to carry.
      const customHabit = habit
        ? { ...format({ ...habit, ...values }), seen: format({ ...habit, userID, type }) }
        : format({ ...values, name, customTypeID });
      dispatch(saveCustomHabit(habit?.id ?? null, customHabit, userID));
    },
  });
  const { name } = editor.values;
  const isComplete = Boolean(knownName || name.trim());
  return (
    <HabitEditor editor={editor} isComplete={isComplete} isNew={!habit}>
      {knownName ? (
        <GuideHeader title={knownName} type={type} />
      ) : (
        <SearchHabit customTypeList={customTypeList} name={name} onChange={(typed) => editor.change({ name: typed })} />
      )}
    </HabitEditor>
  );
};
