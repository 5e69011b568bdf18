import { useDispatch } from 'react-redux';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type ScreenProps, TRANSITION_TYPES } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openComments } from '@/feature/community/comments/actions';
import { getNumberOfComments } from '@/feature/community/comments/selectors';
import { deleteBodyStats } from '@/feature/progress/bodyStats/actions';
import { DayEntryScreen } from '@/feature/progress/bodyStats/components/DayEntryScreen';
import { DialogMenu } from '@/feature/progress/bodyStats/components/DialogMenu';
import { TrackedStats } from '@/feature/progress/bodyStats/components/TrackedStats';
import { bodyStatsImages } from '@/feature/progress/bodyStats/images';
import { bodyStatsEntries } from '@/feature/progress/bodyStats/selectors';
import { openBodystatsGraphByType } from '@/feature/progress/graphs/actions';
import type { BodyStatsGraphType } from '@/feature/progress/graphs/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { useEntry } from '@/ui/loading/useEntry';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { moreMenu } = strings;
const { scheduledButton, scheduledTitle } = strings.bodyStats;

/** Shows the measures of one day, or a button to enter them. */
export function BodyStatsInfo({ route: { params } }: ScreenProps<'BodyStatsInfo'>) {
  const { id, isNavigatedFromGraph = false } = params;
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const found = useEntry(bodyStatsEntries, params);
  const { entry, date = params.date } = found;
  const numberOfComments = useAppSelector(getNumberOfComments(id)) ?? entry?.numberOfComments;

  const close = () => dispatch(navigateBack());
  const edit = (type?: typeof TRANSITION_TYPES.NONE) =>
    dispatch(
      navigateTo(
        RouteNames.BodyStats,
        { ...params, date, transition: { type, disableGesture: true } },
        `${RouteNames.BodyStats}_${params.id}`,
      ),
    );
  const openGraph = (type: BodyStatsGraphType) => dispatch(openBodystatsGraphByType(type));

  const buildMenu = (move: () => void) =>
    buildActionSheet(
      [
        { option: moreMenu.editTrackedStats, action: () => edit(TRANSITION_TYPES.NONE) },
        { option: moreMenu.move, action: move },
        { option: moreMenu.delete, action: () => showDeleteAlert(() => dispatch(deleteBodyStats(id, date))) },
        { option: moreMenu.cancel },
      ],
      showActionSheetWithOptions,
    );
  return (
    <DayEntryScreen
      {...found}
      date={date}
      headerLeft={
        <NavbarItem
          accessibilityLabel={isNavigatedFromGraph ? 'Back' : 'Close'}
          icon={isNavigatedFromGraph ? navbarImages.backArrow : navbarImages.close}
          onPress={close}
          testID={TEST_ID.NAV_BAR.CLOSE}
        />
      }
      headerRight={(move) => (
        <DialogMenu
          hidden={!entry}
          isNavigatedFromGraph={isNavigatedFromGraph}
          numberOfComments={numberOfComments}
          openComment={() => dispatch(openComments({ type: 'bodyStats', attachTo: id }))}
          openGraph={() => openGraph('bodyweight')}
          openMenu={buildMenu(move)}
          showEdit={entry?.status === 'tracked'}
        />
      )}
      id={id}
      onClose={close}
      scheduled={{
        image: bodyStatsImages.bodyStatsScheduled,
        onTrack: () => edit(),
        title: scheduledTitle,
        trackText: scheduledButton,
      }}
      type={CalendarItemType.BodyStat}
    >
      {(stats) => <TrackedStats entry={stats} onOpenGraph={isNavigatedFromGraph ? undefined : openGraph} />}
    </DayEntryScreen>
  );
}
