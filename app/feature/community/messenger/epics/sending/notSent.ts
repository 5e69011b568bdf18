import { mergeMap } from 'rxjs';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo, showPromt } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  editMessageFailed,
  fileUploadFailed,
  sendMessageFailed,
} from '@/feature/community/messenger/actions/threadStore';
import { type Named, name } from '@/feature/community/messenger/messengerHelpers';
import { getAddressees } from '@/feature/community/messenger/selectors/threads';
import { threadKey } from '@/feature/community/messenger/threadKey';

const sayNotSent = ([first = {}, ...others]: readonly Named[], outcome?: 'changed') =>
  strings.messenger.compose.notSentTo(name(first), others.length, outcome);

/**
 * Warns the user that a message may not have reached these recipients. With `changed`, the warning is about an edit of the
 * message.
 */
export const showNotSent = (missed: readonly Named[], outcome?: 'changed') => showInfo('', sayNotSent(missed, outcome));
/**
 * Warns the user that a message may not have reached these recipients, and offers to try again. For messages that aren't
 * visible on any screen.
 */
export const offerToRetry = (missed: readonly Named[], retry: () => void) =>
  showPromt('', sayNotSent(missed), [
    { text: strings.dialogs.cancel, style: 'cancel' },
    { text: strings.uploader.retry, onPress: retry },
  ]);

/**
 * Shows a message about a failure if the user has left the thread and the list of its files. These screens show their failures
 * themselves.
 */
export const showFailureIfLeft = (
  threadId: number,
  { getState }: StoreHandle,
  { NavigationService: { selectors } }: Pick<Services, 'NavigationService'>,
) =>
  mergeMap((action: Action) => {
    const isInFront = () => {
      const { key, name, params } = selectors.getSnapshot()?.routes.at(-1) ?? {};
      const isAmongFiles = name === RouteNames.FilesScreen && (params as { threadID?: number }).threadID === threadId;
      return key === threadKey(threadId) || isAmongFiles;
    };
    const isEdit = editMessageFailed.match(action);
    const isFailure = isEdit || sendMessageFailed.match(action) || fileUploadFailed.match(action);
    if (!isFailure || isInFront()) return [action];
    return [action, showNotSent(getAddressees(threadId)(getState()), isEdit ? 'changed' : undefined)];
  });
