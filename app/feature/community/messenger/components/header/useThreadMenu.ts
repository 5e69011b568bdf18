import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import * as User from '@/common/user/selectors';
import { useStartPerformanceMetric } from '@/core/performanceMetrics/hooks';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setArchiveThread, setThreadStatus } from '@/feature/community/messenger/actions/threads';
import {
  getClientId,
  getManageUserPermission,
  isArchived,
  isMainTrainerThread,
} from '@/feature/community/messenger/selectors/threads';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { alert } from '@/platform/alert/alert';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { messenger: texts, moreMenu } = strings;

/** The menu for a private thread. */
export const useThreadMenu = (threadId: number) => {
  const dispatch = useDispatch();
  const startMetric = useStartPerformanceMetric();
  const isTrainer = useAppSelector(User.isTrainer);
  const isInSession = useAppSelector(User.isSwitchIntoSession);
  const isOfMainTrainer = useAppSelector(isMainTrainerThread(threadId));
  const isInArchive = useAppSelector(isArchived(threadId));
  const clientId = useAppSelector(getClientId(threadId));
  const isInTheirs = useAppSelector((state) => User.isSwitchIntoSession(state) && User.id(state) === clientId);
  const mayManage = useAppSelector((state) => clientId !== null && getManageUserPermission(clientId)(state));

  const askToArchive = () => {
    const { title, description, cancel, confirm } = isInArchive ? texts.unarchiveDialog : texts.archiveDialog;
    alert.show({
      title,
      message: description,
      buttons: [
        { text: cancel, style: 'cancel' },
        { text: confirm, onPress: () => dispatch(setArchiveThread(threadId, !isInArchive)) },
      ],
      cancelable: false,
    });
  };
  const markAsUnread = () => {
    dispatch(setThreadStatus(threadId, 'unread'));
    // Goes back to the list of threads. A trainer who is working in a client's account didn't come from that list, so the
    // thread stays open.
    if (!isInSession) dispatch(navigateBack());
  };
  const openProfile = () => {
    if (clientId === null) return;
    startMetric({ source: PERFORMANCE_METRIC_SOURCES.messengerThread.moreMenuOpenProfile });
    // If the trainer is working in another client's account, this client's profile opens on top of it, and the trainer stays in
    // that account.
    dispatch(openSession(clientId, isInTheirs ? OPEN_MODE.SWITCH_INTO : OPEN_MODE.POP_UP));
  };
  const openMenu = buildActionSheet(
    [
      { option: texts.markAsUnread, action: markAsUnread },
      { option: texts.viewProfile, hide: !mayManage, action: openProfile },
      {
        option: isInArchive ? texts.unarchive : texts.archive,
        hide: isTrainer || isOfMainTrainer,
        action: askToArchive,
      },
      { option: moreMenu.cancel },
    ],
    useActionSheet(),
  );
  return { askToArchive, openMenu };
};
