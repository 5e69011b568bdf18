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

/** Tells whom a message, or what it says by now, may have missed. */
export const tellNotSent = (missed: readonly Named[], outcome?: 'changed') => showInfo('', sayNotSent(missed, outcome));
/** The same, where the message stands nowhere any more. */
export const offerToRetry = (missed: readonly Named[], retry: () => void) =>
  showPromt('', sayNotSent(missed), [
    { text: strings.dialogs.cancel, style: 'cancel' },
    { text: strings.uploader.retry, onPress: retry },
  ]);

/** A thread and its files show what has failed in them. Whoever isn't there any more is told: they needn't come back. */
export const tellWhoHasLeft = (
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
    return [action, tellNotSent(getAddressees(threadId)(getState()), isEdit ? 'changed' : undefined)];
  });
