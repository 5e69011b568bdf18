import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type ScreenProps, TRANSITION_TYPES } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openComments } from '@/feature/community/comments/actions';
import { getNumberOfComments } from '@/feature/community/comments/selectors';
import { closeBodyStats, deleteBodyStats } from '@/feature/progress/bodyStats/actions';
import { DialogMenu } from '@/feature/progress/bodyStats/components/DialogMenu';
import { Scheduled } from '@/feature/progress/bodyStats/components/Scheduled';
import { TrackedStats } from '@/feature/progress/bodyStats/components/TrackedStats';
import { bodyStatsImages } from '@/feature/progress/bodyStats/images';
import { bodyStatsEntries } from '@/feature/progress/bodyStats/selectors';
import { openBodystatsGraphByType } from '@/feature/progress/graphs/actions';
import type { BodyStatsGraphType } from '@/feature/progress/graphs/types';
import { CalendarItemType, DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { useEntry } from '@/ui/loading/useEntry';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { EDGE } from '@/ui/screen/safeArea';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { moreMenu } = strings;
const { scheduledButton, scheduledTitle } = strings.bodyStats;

/** A day's measures, or the way to enter them. */
export function BodyStatsInfo({ route: { params } }: ScreenProps<'BodyStatsInfo'>) {
  const { id, isNavigatedFromGraph = false } = params;
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const { entry, inProgress, date = params.date, title, outcome } = useEntry(bodyStatsEntries, params);
  const numberOfComments = useAppSelector(getNumberOfComments(id)) ?? entry?.numberOfComments;
  const [isMoving, setMoving] = useState(false);

  const close = () => dispatch(isNavigatedFromGraph ? navigateBack() : closeBodyStats());
  const handleBack = () => {
    if (isMoving) setMoving(false);
    else close();
    return true;
  };
  const edit = (type?: typeof TRANSITION_TYPES.NONE) =>
    dispatch(navigateTo(RouteNames.BodyStats, { ...params, date, transition: { type, disableGesture: true } }));
  const openGraph = (type: BodyStatsGraphType) => dispatch(openBodystatsGraphByType(type));

  const openMenu = buildActionSheet(
    [
      { option: moreMenu.editTrackedStats, action: () => edit(TRANSITION_TYPES.NONE) },
      { option: moreMenu.move, action: () => setMoving(true) },
      { option: moreMenu.delete, action: () => showDeleteAlert(() => dispatch(deleteBodyStats(id, date))) },
      { option: moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={handleBack} />
      <Header
        {...buildHeaderProps({
          disabled: inProgress,
          headerTitle: title,
          headerLeft: (
            <NavbarItem
              accessibilityLabel={isNavigatedFromGraph ? 'Back' : 'Close'}
              icon={isNavigatedFromGraph ? navbarImages.backArrow : navbarImages.close}
              onPress={close}
              testID={TEST_ID.NAV_BAR.CLOSE}
            />
          ),
          headerRight: (
            <DialogMenu
              hidden={!entry}
              isNavigatedFromGraph={isNavigatedFromGraph}
              numberOfComments={numberOfComments}
              openComment={() => dispatch(openComments({ type: 'bodyStats', attachTo: id }))}
              openGraph={() => openGraph('bodyweight')}
              openMenu={openMenu}
              showEdit={entry?.status === 'tracked'}
            />
          ),
        })}
      />
      <Card>
        <SafeAreaView edges={[EDGE.BOTTOM]} style={styles.content}>
          <Loadable data={entry} {...outcome}>
            {(stats) =>
              stats.status === 'tracked' ? (
                <TrackedStats entry={stats} onOpenGraph={isNavigatedFromGraph ? undefined : openGraph} />
              ) : (
                <Scheduled
                  image={bodyStatsImages.bodyStatsScheduled}
                  onTrack={() => edit()}
                  title={scheduledTitle}
                  trackText={scheduledButton}
                />
              )
            }
          </Loadable>
        </SafeAreaView>
      </Card>
      <FullScreenLoader inProgress={inProgress} />
      <CalendarPicker
        itemToMove={{ type: CalendarItemType.BodyStat, id, date }}
        mode={DATE_PICKER_MODE.move}
        onRequestClose={() => setMoving(false)}
        visible={isMoving}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { flex: 1 },
});
