import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { strings } from '@/core/strings/strings';
import { saveToSavedMeals, setSavedMealName } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import type { FavoriteMealName } from '@/feature/nutrition/mealTracker/types';
import { Dialog } from '@/ui/dialogs/Dialog';

const { dialogs, mealTrackerStrings } = strings;
const { saveMeal, savedMealEdit } = mealTrackerStrings;
const { title, subtitle, placeholder } = savedMealEdit.namePrompt;

const MAX_LENGTH = 100;
const isName = (name: string) => name.trim() !== '' && name.length <= MAX_LENGTH;

const getTexts = (params: FavoriteMealName) => {
  if (params.isError) return { title: saveMeal.nameConflictTitle, message: saveMeal.nameConflictMessage };
  return 'mealTemplateId' in params
    ? { title, message: subtitle }
    : { title: saveMeal.addPromptTitle, message: saveMeal.promptMessage };
};

/** A dialog for the name of a new or existing favourite. */
export function FavoriteMealNameModal({ route: { params } }: ScreenProps<'FavoriteMealNameModal'>) {
  const dispatch = useDispatch();
  // Prevents a second press while the dialog closes.
  const [isAnswered, setAnswered] = useState(false);
  const close = () => {
    if (isAnswered) return;
    setAnswered(true);
    dispatch(navigateBack());
  };
  const save = (name: string) => {
    if (isAnswered) return;
    if ('mealTemplateId' in params) dispatch(setSavedMealName(params.mealTemplateId, name));
    else dispatch(saveToSavedMeals({ id: params.nutritionId, mealGuid: params.mealGuid, mealName: name }));
  };
  return (
    <Dialog
      onClose={close}
      request={{
        ...getTexts(params),
        placeholder,
        defaultValue: params.name ?? '',
        validator: isName,
        keyboardType: 'default',
        callbackOrButtons: [
          { text: dialogs.cancel, style: 'cancel' },
          { text: dialogs.save, disableAble: true, onPress: save },
        ],
      }}
    />
  );
}
