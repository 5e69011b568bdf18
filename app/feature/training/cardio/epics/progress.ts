import { startWithEndWith } from '@/core/requests/helpers';
import { strings } from '@/core/strings/strings';
import { handleProgress } from '@/feature/training/cardio/actions';

export const showProgress = startWithEndWith(handleProgress(true), handleProgress(false));

const { errorAdd, errorNoConnection, errorSave } = strings.dialogs;
const withReason = (problem: string) => `${problem}. ${errorNoConnection}`;
/** The messages to show without a connection. */
export const offline = { change: withReason(errorAdd), save: withReason(errorSave) };
