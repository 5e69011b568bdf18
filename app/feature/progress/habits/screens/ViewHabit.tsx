/*
 * Shows one day of a habit, with a tracker that suits its type and a button that completes the day
 * or takes that back. useEntry supplies the day, its loading state and its outcome from the route
 * params. The buttons change nothing locally: they dispatch actions with the id of the day, and
 * the screen follows the entry. The header and its menu offer the calendar, editing and deleting.
 */
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { formatDate } from '@/common/dates/dayTitles';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { TalkingHeadPosition } from '@/feature/community/chatHead/components/TalkingHeadPosition';
import {
  completeHabit,
  deleteDailyHabitItem,
  openEditHabit,
  openProgressCalendar,
  reverToScheduledHabit,
} from '@/feature/progress/habits/actions';
import { CustomHabitTrack } from '@/feature/progress/habits/components/CustomHabitTrack';
import { MainContainer } from '@/feature/progress/habits/components/daily/MainContainer';
import { QuillmoorHabitTrack } from '@/feature/progress/habits/components/QuillmoorHabitTrack';
import { TrackPortionGuides } from '@/feature/progress/habits/components/TrackPortionGuides';
import { isPortionGuide } from '@/feature/progress/habits/portions';
import { habitDayEntries } from '@/feature/progress/habits/selectors';
import { HABIT_TYPES, STATUS } from '@/feature/progress/habits/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { useEntry } from '@/ui/loading/useEntry';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { EDGE } from '@/ui/screen/safeArea';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { moreMenu } = strings;
const { complete, preview } = strings.habit;

/**
 * Returns the component itself, not an element. All three are defined at module level, so repeated
 * renders with the same type get the same component, and React keeps its state. A wrapper created
 * here would be mounted anew on each render.
 */
const trackFor = (type: string) => {
  if (type === HABIT_TYPES.customHabit) return CustomHabitTrack;
  return isPortionGuide(type) ? TrackPortionGuides : QuillmoorHabitTrack;
};

/** A single day of a habit, where the client marks it as done. */
export const ViewHabit = ({ route: { params } }: ScreenProps<'PreviewHabit'>) => {
  const { id, date } = params;
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  // `item` is undefined while there is no entry, so the code below has to allow for that. Inside
  // Loadable, the day arrives as an argument instead.
  const { entry: item, inProgress, outcome } = useEntry(habitDayEntries, params);
  const habit = item?.habit;
  const Track = trackFor(item?.type ?? '');
  // Renders again at midnight, so that the title shows the new date. Otherwise the user could complete yesterday's habit and
  // believe that it is today's.
  useAppSelector(getToday);

  // A day can come without its habit. Editing is then hidden, and the check inside its action also
  // satisfies the type checker. Cancel has no action of its own.
  const openMenu = buildActionSheet(
    [
      { option: preview.edit, action: () => habit && dispatch(openEditHabit(habit)), hide: !habit },
      {
        option: preview.deleteDay,
        // The alert receives the deletion as a callback, so choosing the menu item doesn't
        // dispatch anything by itself. The deletion concerns the id of this day, not that of the
        // habit.
        action: () => showDeleteAlert(() => dispatch(deleteDailyHabitItem(id))),
        destructive: true,
      },
      { option: moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  // The title uses the date from the route until the entry is there. The buttons on the right need
  // the entry, so they appear later; a day without its habit still gets the menu, as only a habit
  // known to be from a program hides it. In the footer, any status other than TRACKED offers
  // completion, so a missed day can still be completed.
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          disabled: inProgress,
          headerTitle: formatDate(item?.date ?? date),
          headerLeft: <CloseButton />,
          headerRight: item && (
            <>
              <NavbarItem
                accessibilityLabel={preview.progress}
                icon={navbarImages.streakGraph}
                onPress={() => dispatch(openProgressCalendar(item))}
              />
              {/* A habit from a program can't be changed here, only in the program. */}
              {!habit?.fromProgram && <MoreButton onPress={openMenu} />}
            </>
          ),
        })}
      />
      <Card>
        <Loadable data={item} {...outcome}>
          {(day) => (
            <>
              <MainContainer>
                <Track {...day} />
              </MainContainer>
              <SafeAreaView edges={[EDGE.BOTTOM]} style={styles.footer}>
                <TalkingHeadPosition padding={16} />
                {day.status === STATUS.TRACKED ? (
                  <LinkButton
                    linkButtonStyle={styles.button}
                    onPress={() => dispatch(reverToScheduledHabit(id))}
                    text={moreMenu.revertToScheduled}
                    textStyle={styles.buttonText}
                  />
                ) : (
                  <PrimaryButton
                    buttonStyle={styles.button}
                    onPress={() => dispatch(completeHabit(id))}
                    text={complete}
                    textStyle={styles.buttonText}
                  />
                )}
              </SafeAreaView>
            </>
          )}
        </Loadable>
        <FullScreenLoader inProgress={inProgress} />
      </Card>
    </View>
  );
};

/**
 * The footer is positioned absolutely and takes no space in the layout, so the content of the day
 * runs on beneath it. The maximum width keeps the button from stretching across a tablet.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  footer: { position: 'absolute', bottom: 0, width: '100%', maxWidth: 480, alignSelf: 'center', padding: 16 },
  button: { height: 48 },
  buttonText: { fontSize: 17 },
});
