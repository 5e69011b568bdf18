/*
 * Builds the list of things to add and draws it from the bottom of the screen upwards. Selectors
 * for the user and the group decide which entries are marked as hidden, and `entry` gives them a
 * common look. A press does one of three things: it opens a further menu page, closes the menu and
 * goes to another screen, or runs a handler from `useMealsPress` or `useAppointmentPress`. A press
 * on the free space around the items closes the menu.
 */
import { Pressable, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import { navigateTo } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { ClientRole } from '@/common/user/types';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { isWaterTrackerEnabled } from '@/feature/nutrition/waterTracker/selectors';
import { addBodyStats } from '@/feature/progress/bodyStats/actions';
import { addFMS } from '@/feature/progress/fms/actions';
import { schedulePhoto } from '@/feature/progress/photos/actions';
import { menuClose, submenuOpen } from '@/feature/schedule/addMenu/actions';
import {
  type AddMenuItem,
  buildAddMenu,
  itemHeight,
} from '@/feature/schedule/addMenu/components/itemMenu/buildAddMenu';
import { MenuItem } from '@/feature/schedule/addMenu/components/itemMenu/MenuItem';
import { useAppointmentPress } from '@/feature/schedule/addMenu/components/mainMenu/useAppointmentPress';
import { useMealsPress } from '@/feature/schedule/addMenu/components/mainMenu/useMealsPress';
import { addMenuImages, addMenuImagesReimagine } from '@/feature/schedule/addMenu/images';
import { menuDates } from '@/feature/schedule/addMenu/selectors';
import { MENU_TYPE, type MenuPageProps } from '@/feature/schedule/addMenu/types';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ScrollView } from '@/ui/screen/ScrollView';

/**
 * Only names found in both image sets are allowed, because `entry` may pick from either one. The
 * same name also looks up the label in `texts`.
 */
type Entry = keyof typeof addMenuImages & keyof typeof addMenuImagesReimagine;

const { blue2, blueGray, dark, green2, green3, lightBlue, lightBlue1, orange1, pink, red3, white } = colorTable.colors;
const texts = strings.addMenu;

/**
 * Tells whether the user can add workouts, meals and body stats. Basic members can't, because their calendar contains only
 * appointments.
 */
const hasCalendar = (state: RootState) => User.isClientSession(state) && User.profile(state).role !== ClientRole.Basic;
/**
 * Trainers need both the group's permission and the matching appointment source. For everyone
 * else, only the group's self-booking setting counts.
 */
const canBook = (state: RootState) =>
  User.isTrainer(state)
    ? Group.allowAppointmentAction(state) && Group.getAppointmentSource(state) === AppointmentSource.quillmoor
    : Group.showClientSelfBookButton(state);

/** The menu's main page, which lists what the user can add to the selected days. */
export const PrimaryAddMenu = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const dates = useAppSelector(menuDates);
  const isPlanning = useAppSelector(hasCalendar);
  const isBooking = useAppSelector(canBook);
  const isTrainer = useAppSelector(User.isTrainer);
  const hasWater = useAppSelector(isWaterTrackerEnabled);
  // Workouts and cardio need the group's setting as well as a calendar, so a basic member doesn't
  // get them even where the group has turned them on.
  const isTraining = useAppSelector(Group.isFitnesEnabled) && isPlanning;
  const addMeal = useMealsPress();
  const addAppointment = useAppointmentPress();

  const closeMenu = () => dispatch(menuClose());
  // Returns a press handler, not a result. The action itself is created during rendering, so it
  // holds the days of that render, and it's dispatched after the menu's closing.
  const leaveTo = (action: Action) => () => {
    closeMenu();
    dispatch(action);
  };
  // Water and sleep are added to one day, the first selected one. Body stats, "fms" and photos
  // receive all the selected days.
  const [date] = dates;
  const sleep = { type: 'sleep', addFrom: 'primaryMenu', selectedDate: date };
  const openForm = (name: RouteName, params: object) =>
    leaveTo(navigateTo(name, { ...params, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }));
  // The redesign ignores `circleColor` and puts a dark icon on a white circle. `item` is spread
  // last, so an entry can replace any of the common values.
  const entry = (name: Entry, circleColor: string, item: Partial<AddMenuItem>) => ({
    name: texts[name],
    ...(allowTotalRedesign
      ? { icon: addMenuImagesReimagine[name], circleColor: white, iconStyle: { tintColor: dark } }
      : { icon: addMenuImages[name], circleColor }),
    ...item,
  });

  // The order here is the order given to `buildAddMenu`. For a basic member `isPlanning` is false,
  // which makes `isTraining` false too, so the entries from workout to sleep are all marked as
  // hidden. Only the appointment, if `isBooking` is true, and the close button remain.
  const items = buildAddMenu([
    entry('workout', lightBlue, { onPress: () => dispatch(submenuOpen(MENU_TYPE.WORKOUT)), hide: !isTraining }),
    entry('cardio', red3, { onPress: () => dispatch(submenuOpen(MENU_TYPE.CARDIO)), hide: !isTraining }),
    entry('meals', green3, { onPress: addMeal, hide: !isPlanning }),
    entry('water', lightBlue1, { onPress: openForm(RouteNames.WaterIntake, { date }), hide: !isPlanning || !hasWater }),
    entry('bodyStats', blue2, { onPress: leaveTo(addBodyStats(dates)), hide: !isPlanning }),
    // "fms" is a test in which a trainer scores a client's movements, so clients can't add it.
    entry('fms', green2, { onPress: leaveTo(addFMS(dates)), hide: !isPlanning || !isTrainer }),
    entry('photos', pink, { onPress: leaveTo(schedulePhoto(dates)), hide: !isPlanning }),
    entry('sleep', blueGray, { onPress: openForm(RouteNames.AddHealthData, sleep), hide: !isPlanning }),
    entry('appointment', orange1, { onPress: addAppointment, hide: !isBooking }),
    {
      testID: TEST_ID.ADD_MENU.CLOSE,
      icon: addMenuImages.plusIcon,
      iconStyle: styles.cross,
      onPress: closeMenu,
    },
  ]);
  // On small phones the items move closer together, so that the close button stays within reach.
  const height = Math.max(Math.min((menuLayout.height - BELOW) / items.length, itemHeight), 52);
  // The minimum of 52 wins over the room available. With a layout height of 500 and ten items,
  // (500 - 59) / 10 gives 44.1, which is raised to 52. Ten such items and the space below them
  // need 579 points, so the list scrolls.
  return (
    <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
      <Pressable accessible={false} tabIndex={-1} onPress={closeMenu} style={styles.entries}>
        {items.map((item) => (
          <MenuItem height={height} item={item} key={item.key} visible />
        ))}
      </Pressable>
    </ScrollView>
  );
};

/** The free space below the menu items, in points. With it, the close button appears exactly where the add button was. */
const BELOW = 59;

/**
 * `flexGrow` stretches the content over the whole height, which keeps a short list at the bottom
 * and lets the space above it take presses. Turned by 45 degrees, the plus icon becomes a cross.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  entries: { flex: 1, alignItems: 'flex-end', justifyContent: 'flex-end', paddingBottom: BELOW },
  cross: { transform: [{ rotate: '45deg' }] },
});
