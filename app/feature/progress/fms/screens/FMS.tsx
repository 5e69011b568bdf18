import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type ScreenProps, TRANSITION_TYPES, type TransitionType } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { DialogMenu } from '@/feature/progress/bodyStats/components/DialogMenu';
import { Scheduled } from '@/feature/progress/bodyStats/components/Scheduled';
import { deleteFMS, updateFmsType } from '@/feature/progress/fms/actions';
import { Results } from '@/feature/progress/fms/components/Results';
import { fmsImages } from '@/feature/progress/fms/images';
import { fmsEntries } from '@/feature/progress/fms/selectors';
import type { FmsRecord, FmsType } from '@/feature/progress/fms/types';
import { openFmsGraphByType } from '@/feature/progress/graphs/actions';
import { CalendarItemType, DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { useEntry } from '@/ui/loading/useEntry';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { EDGE } from '@/ui/screen/safeArea';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { moreMenu } = strings;
const { addStats, fullTitle, modifiedTitle, options, types } = strings.fms;

const isForm = (screenName?: string) => screenName === RouteNames.FMSEdit;

/** How a client moved on a day, or the way to score it. */
export function FMS({ route: { params } }: ScreenProps<'FMS'>) {
  const { id, isNavigatedFromGraph = false } = params;
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const { entry: record, inProgress, date = params.date, title, outcome } = useEntry(fmsEntries, params);
  const pickedType = useAppSelector((state) => User.profile(state).settings?.fmsType);
  const [isMoving, setMoving] = useState(false);

  const close = () => dispatch(navigateBack());
  const handleBack = () => {
    if (isMoving) setMoving(false);
    else close();
    return true;
  };
  const edit = (type?: TransitionType) =>
    dispatch(navigateTo(RouteNames.FMSEdit, { ...params, date, transition: { type, disableGesture: true } }));
  const setType = (type: FmsType) => dispatch(updateFmsType(Number(id), type));
  const chooseType = buildActionSheet(
    [
      { option: types.modified, action: () => setType('modified') },
      { option: types.full, action: () => setType('full') },
      { option: moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  const buildMenu = ({ type, status }: FmsRecord) => {
    const isModified = type === 'modified';
    return buildActionSheet(
      [
        { option: moreMenu.move, action: () => setMoving(true) },
        {
          option: isModified ? options.changeToFull : options.changeToModify,
          action: () => setType(isModified ? 'full' : 'modified'),
          hide: status !== 'scheduled',
        },
        { option: moreMenu.delete, action: () => showDeleteAlert(() => dispatch(deleteFMS(id))) },
        { option: moreMenu.cancel },
      ],
      showActionSheetWithOptions,
    );
  };
  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={handleBack} />
      <Header
        {...buildHeaderProps({
          disabled: inProgress,
          headerTitle: title,
          headerLeft: <BackButton close={!isNavigatedFromGraph} />,
          headerRight: record && (
            <DialogMenu
              hideCommentButton
              isLeavingEdit={isForm}
              isNavigatedFromGraph={isNavigatedFromGraph}
              onEdit={() => edit(TRANSITION_TYPES.NONE)}
              openGraph={() => dispatch(openFmsGraphByType('totalscore', record.type))}
              openMenu={buildMenu(record)}
              showEdit={record.status === 'tracked'}
            />
          ),
        })}
      />
      <Card>
        <SafeAreaView edges={[EDGE.BOTTOM]} style={styles.content}>
          <Loadable data={record} {...outcome}>
            {(fms) =>
              fms.status === 'tracked' ? (
                <Results {...fms} />
              ) : (
                <Scheduled
                  image={fmsImages.fmsScheduled}
                  onTrack={() => (pickedType ? edit() : chooseType())}
                  title={fms.type === 'modified' ? modifiedTitle : fullTitle}
                  trackText={addStats}
                />
              )
            }
          </Loadable>
        </SafeAreaView>
      </Card>
      <FullScreenLoader inProgress={inProgress} />
      <CalendarPicker
        itemToMove={{ type: CalendarItemType.Fms, id, date }}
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
