/*
 * Runs the epic in a real Redux store with a stubbed service, and counts what the user would see
 * after one dispatch.
 */
import { applyMiddleware, createStore } from 'redux';
import { of, throwError } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { sendAutoMessage } from '@/feature/community/messenger/autoMessage/actions';
import { autoMessageEpic } from '@/feature/community/messenger/autoMessage/epics';

// The last column is [confirmation blocks, `showInfo` actions]. A refusal with status 403 must
// give [0, 1]: no confirmation, one message.
test.each([
  ['sent', () => of({}), [1, 0]],
  ['refused', () => throwError(() => ({ response: { status: 403 } })), [0, 1]],
])('the user who sends an automatic message sees that it was %s', async (_outcome, send$, expected) => {
  const showSentBlock = jest.fn();
  const messages: Action[] = [];
  const middleware = createEpicMiddleware(
    servicesWith({ autoMessageService: { send$ } as any, InfoBlock: { showSentBlock } }),
  );
  // The reducer serves as a recorder, because the actions that the epic emits pass through it too.
  const log = (state = {}, action: Action) => {
    if (showInfo.match(action)) messages.push(action);
    return state;
  };
  const store = createStore(log, applyMiddleware(middleware));
  middleware.run(autoMessageEpic);
  store.dispatch(sendAutoMessage(11, 'fitbitInstruction'));
  // Gives the epic's asynchronous steps time to finish before the calls are counted.
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect([showSentBlock.mock.calls.length, messages.length]).toEqual(expected);
});
