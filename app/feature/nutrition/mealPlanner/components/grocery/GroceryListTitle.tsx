import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { DisplayDateForGroceryList, getDateMoment } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { deleteGroceryList, uncheckAllGroceryListItems } from '@/feature/nutrition/mealPlanner/actions/grocery';
import { useHint } from '@/feature/nutrition/mealPlanner/components/grocery/useHint';
import { getGroceryList, isAnyGroceryItemChecked } from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { alert } from '@/platform/alert/alert';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { GUIDE_GROCERY_LIST_REFRESH } from '@/ui/guide/types/names';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.mealPlannerStrings.groceryList.groceryShoppingList;

/** Shows for which meals the list was made, with buttons to uncheck all items or to create a new list. */
export const GroceryListTitle = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const list = useAppSelector(getGroceryList(userID));
  const isAnyChecked = useAppSelector(isAnyGroceryItemChecked(userID));
  const hint = useHint(GUIDE_GROCERY_LIST_REFRESH);
  const uncheckAll = () =>
    alert.show({
      title: texts.uncheckAllTitle,
      buttons: [
        { text: strings.dialogs.cancel, style: 'cancel' },
        {
          text: texts.uncheckAll,
          onPress: () => {
            dispatch(uncheckAllGroceryListItems());
            dispatch(qlUsageThrowEvent(EVENT_ACTION.GROCERY_LIST_UNCHECK_ALL));
          },
        },
      ],
    });
  const { subtitle, title } = texts.newListAlert;
  return (
    <View style={styles.head}>
      <View style={styles.row}>
        <ListSectionTitle text={texts.myGroceryList} uppercase />
        <LinkButton
          disabled={!isAnyChecked}
          onPress={uncheckAll}
          testID={TEST_ID.GROCERY_LIST.CLEAR_ALL}
          text={texts.uncheckAll}
          textStyle={styles.link}
        />
      </View>
      {list?.createdAt && (
        <AnimatedLabel style={styles.text}>
          {texts.madeFor(
            getDateMoment(list.createdAt, true).format(DisplayDateForGroceryList),
            texts.people(list.numberOfPeople ?? 1),
          )}
        </AnimatedLabel>
      )}
      {list?.isMealUpdated && <AnimatedLabel style={styles.text}>{texts.mealsChanged}</AnimatedLabel>}
      <View {...hint} style={styles.refresh}>
        <LinkButton
          onPress={() => showDeleteAlert(() => dispatch(deleteGroceryList()), title, subtitle)}
          text={texts.newList}
          textStyle={styles.link}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  head: { gap: 6, paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingRight: 16 },
  link: { fontSize: 15, fontWeight: '500' },
  text: { paddingHorizontal: 16, fontSize: 14, color: colorTable.colors.gray3 },
  refresh: { alignSelf: 'flex-start', marginHorizontal: 16, paddingVertical: 6 },
});
