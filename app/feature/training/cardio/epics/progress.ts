import { startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { handleProgress } from '@/feature/training/cardio/actions';

/** Shows the loading indicator only on the screens of this activity, because the user can open others meanwhile. */
export const showProgress = (id: number | string) =>
  startWithEndWith<Action>(handleProgress(id, true), handleProgress(id, false));

const { errorAdd, errorNoConnection, errorSave } = strings.dialogs;
const withReason = (problem: string) => `${problem}. ${errorNoConnection}`;
/** The messages to show without a connection. */
export const offline = { change: withReason(errorAdd), save: withReason(errorSave) };
