import type { Dispatch } from 'redux';
import { waitForRehydrate } from '@/core/appEvents/actions';
import { processMessage } from '@/feature/notifications/processMessage';
import { push } from '@/platform/notifications/push';

/** Opens what a pressed notification tells of, as soon as there is a screen to open it over: the press may start the app. */
export const followPresses = ({ dispatch }: { dispatch: Dispatch }) =>
  push.listen({
    onPress({ data }) {
      for (const action of processMessage({ data })) dispatch(waitForRehydrate(action));
    },
    onPush: () => undefined,
    onToken: () => undefined,
  });
