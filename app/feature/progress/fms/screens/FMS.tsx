import { useDispatch } from 'react-redux';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type ScreenProps, TRANSITION_TYPES, type TransitionType } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { DayEntryScreen } from '@/feature/progress/bodyStats/components/DayEntryScreen';
import { DialogMenu } from '@/feature/progress/bodyStats/components/DialogMenu';
import { deleteFMS, updateFmsType } from '@/feature/progress/fms/actions';
import { Results } from '@/feature/progress/fms/components/Results';
import { fmsImages } from '@/feature/progress/fms/images';
import { fmsEntries } from '@/feature/progress/fms/selectors';
import type { FmsRecord, FmsType } from '@/feature/progress/fms/types';
import { openFmsGraphByType } from '@/feature/progress/graphs/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { useEntry } from '@/ui/loading/useEntry';
import { BackButton } from '@/ui/navbar/BackButton';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { moreMenu } = strings;
const { addStats, fullTitle, modifiedTitle, options, types } = strings.fms;

const isForm = (screenName?: string) => screenName === RouteNames.FMSEdit;

/** Shows the results of a movement screening, or a button to enter them. */
export function FMS({ route: { params } }: ScreenProps<'FMS'>) {
  const { id, isNavigatedFromGraph = false } = params;
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const found = useEntry(fmsEntries, params);
  const { entry: record, date = params.date } = found;
  const pickedType = useAppSelector((state) => User.profile(state).settings?.fmsType);

  const edit = (type?: TransitionType) =>
    dispatch(
      navigateTo(
        RouteNames.FMSEdit,
        { ...params, date, transition: { type, disableGesture: true } },
        `${RouteNames.FMSEdit}_${params.id}`,
      ),
    );
  const setType = (type: FmsType) => dispatch(updateFmsType(Number(id), type));
  const chooseType = buildActionSheet(
    [
      { option: types.modified, action: () => setType('modified') },
      { option: types.full, action: () => setType('full') },
      { option: moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  const buildMenu = ({ type, status }: FmsRecord, move: () => void) => {
    const isModified = type === 'modified';
    return buildActionSheet(
      [
        { option: moreMenu.move, action: move },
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
    <DayEntryScreen
      {...found}
      date={date}
      headerLeft={<BackButton close={!isNavigatedFromGraph} />}
      headerRight={(move) =>
        record && (
          <DialogMenu
            hideCommentButton
            isLeavingEdit={isForm}
            isNavigatedFromGraph={isNavigatedFromGraph}
            onEdit={() => edit(TRANSITION_TYPES.NONE)}
            openGraph={() => dispatch(openFmsGraphByType('totalscore', record.type))}
            openMenu={buildMenu(record, move)}
            showEdit={record.status === 'tracked'}
          />
        )
      }
      id={id}
      onClose={() => dispatch(navigateBack())}
      scheduled={{
        image: fmsImages.fmsScheduled,
        onTrack: () => (pickedType ? edit() : chooseType()),
        title: record?.type === 'modified' ? modifiedTitle : fullTitle,
        trackText: addStats,
      }}
      type={CalendarItemType.Fms}
    >
      {(fms) => <Results {...fms} />}
    </DayEntryScreen>
  );
}
