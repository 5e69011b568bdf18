import { FlatList } from 'react-native';
import { useDispatch } from 'react-redux';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { menuClose } from '@/feature/addMenu/actions';
import { CardioSubMenuRow } from '@/feature/addMenu/components/mainMenu/CardioSubMenuRow';
import { SubMenuAnimatedContainer } from '@/feature/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import type { MenuPageProps } from '@/feature/addMenu/pages';
import { menuDates } from '@/feature/addMenu/selectors';
import { addCardio } from '@/feature/cardio/actions';
import { calendarIcons } from '@/feature/cardio/images';
import { CardioTypes } from '@/feature/cardio/types';
import { useActionSheet } from '@/ui/actionsheet/ActionSheetProvider';

const names = strings.cardioActivityTitleNames;
/** By name; what fits nothing else comes last. */
const activities = Object.values(CardioTypes).sort(
  (one, other) =>
    Number(one === CardioTypes.general) - Number(other === CardioTypes.general) ||
    names[one].localeCompare(names[other]),
);

export const CardioSubMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const dates = useAppSelector(menuDates);
  const isToday = dates.length === 1 && dates[0] === getCurrentDate();

  const add = (id: number, isDone = false) => {
    dispatch(menuClose());
    dispatch(addCardio(dates, id, isDone));
  };
  const showOptions = (id: number) => () =>
    showActionSheet(
      {
        title: names[id],
        options: [strings.cardio.markAsComplete, strings.moreMenu.cancel],
        cancelButtonIndex: 1,
      },
      (index) => index === 0 && add(id, true),
    );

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
            // Only what belongs to today can have been done just now.
            menuPress={isToday ? showOptions(id) : undefined}
            onPress={(chosen) => add(chosen)}
            text={names[id]}
          />
        )}
      />
    </SubMenuAnimatedContainer>
  );
};
