/*
 * Builds the action sheet for one meal and connects its options to two kinds of work. Copying, the
 * camera and deletion go to the handlers of the screen, while type, time and favorites are
 * dispatched to the store from here. Changing the type or the time takes a second step, in another
 * sheet or in the time picker.
 */
import { useDispatch } from 'react-redux';
import { APIDateTimeFormat, APIFormat, APITimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { mealNames, mealTimeframesSelectData } from '@/common/nutrition/mealTimeframes';
import type { LoggedMeal } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';
import { changeMealTime, changeMealType } from '@/feature/nutrition/mealTracker/actions/meal';
import { showFavoriteMealNameModal } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import type { MealHandlers } from '@/feature/nutrition/mealTracker/components/meal/mealHandlers';
import { CopyType } from '@/feature/nutrition/mealTracker/types';
import { DateTimePickerMode } from '@/platform/dateTimePicker/types';
import { picker } from '@/ui/pickers/date/picker';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { mealMenu } = strings.mealTrackerStrings;

type Props = MealHandlers & {
  meal?: LoggedMeal;
  hasPhoto: boolean;
  nutritionId?: number;
  date: string;
};

/** Returns the function that opens the menu of a logged meal. */
export const useMealMenu = ({ meal, hasPhoto, nutritionId: id, date, ...handlers }: Props) => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  // Stands after the hooks, since React needs the same hooks on each render. The comparison with
  // undefined lets an id of 0 through. Callers must expect undefined instead of a function.
  if (!meal || id === undefined) return undefined;
  const { mealGuid, mealTime, name } = meal;
  // Has no action and closes the list of options in both sheets.
  const cancel = { option: strings.moreMenu.cancel };

  // The result is itself a function, which the main menu uses as the action of its "change type"
  // option.
  const chooseType = buildActionSheet(
    [
      ...mealTimeframesSelectData.map(({ label, value }) => ({
        option: label,
        action: () => dispatch(changeMealType({ id, mealGuid, date, name: value })),
      })),
      cancel,
    ],
    showActionSheet,
    mealMenu.changeType,
    mealNames[name].label,
  );
  // The picker starts at the meal's time. A null or empty time becomes undefined, which dayjs
  // reads as now, whereas null would give an invalid date.
  const chooseTime = () =>
    picker(
      dayjs(mealTime || undefined).format(APIDateTimeFormat),
      (chosen) => {
        // Keeps the date of the meal and changes only its time.
        const day = dayjs(mealTime || date).format(APIFormat);
        // A meal logged on Monday at 08:15 with 19:30 chosen gives Monday 19:30, whatever day the
        // picker returns. A meal without a time takes its day from `date`.
        dispatch(changeMealTime(`${day} ${dayjs(chosen).format(APITimeFormat)}`, id, mealGuid, date));
      },
      { mode: DateTimePickerMode.Time },
    );

  return buildActionSheet(
    [
      { option: mealMenu.copy, action: () => handlers.onCopyMeal(CopyType.to, meal) },
      { option: mealMenu.changeType, action: chooseType },
      { option: mealMenu.changeTime, action: chooseTime },
      { option: hasPhoto ? mealMenu.retakePhoto : mealMenu.takePhoto, action: () => handlers.onOpenCamera(meal) },
      {
        option: mealMenu.saveToFavorites,
        action: () => dispatch(showFavoriteMealNameModal({ nutritionId: id, mealGuid })),
      },
      { option: mealMenu.delete, destructive: true, action: () => handlers.onDeleteMeal(mealGuid) },
      cancel,
    ],
    showActionSheet,
    mealNames[name].label,
  );
};
