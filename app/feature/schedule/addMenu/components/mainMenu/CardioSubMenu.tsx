/*
 * Lists the cardio activities and adds the chosen one to the menu's dates. A press on a row stores
 * its ID, which opens the target dialog; applying a target there adds the activity. Marking it as
 * complete skips the target, and is offered in the dialog and in the row's options. Each way ends
 * in the same `add`, which closes the menu first.
 */
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { CardioTypes, isTimeCardio } from '@/common/workouts/cardioActivities';
import { calendarIcons } from '@/common/workouts/cardioImages';
import type { TargetDetail } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { menuClose } from '@/feature/schedule/addMenu/actions';
import { CardioSubMenuRow } from '@/feature/schedule/addMenu/components/mainMenu/CardioSubMenuRow';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { menuDates } from '@/feature/schedule/addMenu/selectors';
import type { MenuPageProps } from '@/feature/schedule/addMenu/types';
import { addCardio } from '@/feature/training/cardio/actions';
import { CardioTarget } from '@/ui/pickers/target/CardioTarget';
import { FlatList } from '@/ui/screen/FlatList';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';

/**
 * Has to be defined before the list of activities, which is sorted by these names as soon as the
 * module loads.
 */
const names = strings.cardioActivityTitleNames;
/**
 * Gives 0, 1 or 2, testing the general activity first so that it gets 2 whatever isTimeCardio
 * says. Two activities of equal rank differ by 0, which is falsy, so the sort falls through to
 * their names.
 */
const rank = (id: number) => (id === CardioTypes.general ? 2 : Number(isTimeCardio(id)));
/**
 * Activities with a distance come first, then those with only a duration, and the general activity comes last. Each of these
 * groups is sorted by name.
 */
const activities = Object.values(CardioTypes).sort(
  (one, other) => rank(one) - rank(other) || names[one].localeCompare(names[other]),
);

export const CardioSubMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const dates = useAppSelector(menuDates);
  const units = useAppSelector(Units.units);
  const isTrainer = useAppSelector(User.isTrainer);
  // Undefined means that no dialog is open. The check below compares with undefined rather than
  // testing for truth, so an ID of 0 would open it too.
  const [cardioId, setCardioId] = useState<number>();
  // Set only for exactly one date. With two dates, for instance, it is undefined, so the activity
  // is not treated as past, even if both dates are.
  const day = dates.length === 1 ? dates[0] : undefined;
  const today = useAppSelector(getToday);
  const isToday = day === today;

  // Adds the activity to all chosen dates, not just to `day`. The dates were read during render,
  // so closing the menu first can't change the list that is passed on.
  const add = (id: number, target?: TargetDetail, isDone = false) => {
    dispatch(menuClose());
    dispatch(addCardio(dates, id, target, isDone));
  };
  // Called during render with an ID, and returns the handler for the row. The indexes depend on
  // the order of the options: 0 completes the activity without a target, and 1 is the cancel
  // button.
  const showOptions = (id: number) => () =>
    showActionSheet(
      {
        title: names[id],
        options: [strings.cardio.markAsComplete, strings.moreMenu.cancel],
        cancelButtonIndex: 1,
      },
      (index) => index === 0 && add(id, undefined, true),
    );

  // The dialog is mounted only while an activity is chosen, so closing it means clearing the ID.
  // It stays next to the list, inside the container, and gets the option to complete under the
  // same condition as the rows.
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      <FlatList
        data={activities}
        keyExtractor={String}
        renderItem={({ item: id }) => (
          <CardioSubMenuRow
            circleColor={colorTable.colors.red3}
            icon={calendarIcons[id]}
            id={id}
            // Opens the activity's options. The only option marks the activity as complete, which is possible only for today.
            menuPress={isToday ? showOptions(id) : undefined}
            onPress={setCardioId}
            text={names[id]}
          />
        )}
      />
      {cardioId !== undefined && (
        <CardioTarget
          exerciseID={cardioId}
          isScheduledPast={day !== undefined && day < today}
          isTrainer={isTrainer}
          onApply={(target) => add(cardioId, target)}
          onClose={() => setCardioId(undefined)}
          onMarkAsComplete={isToday ? () => add(cardioId, undefined, true) : undefined}
          title={strings.cardio.targetTitle}
          units={units}
          visible
        />
      )}
    </SubMenuAnimatedContainer>
  );
};
