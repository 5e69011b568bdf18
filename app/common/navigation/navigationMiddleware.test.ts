import { applyMiddleware, createStore } from 'redux';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { navigationMiddleware } from '@/common/navigation/navigationMiddleware';
import { navigationRef } from '@/common/navigation/navigationService';
import { crashLogger } from '@/core/errors/crashLogger';

test('navigation actions reach the navigation container and the log, but no reducer', () => {
  const log = jest.spyOn(crashLogger, 'log').mockReturnValue(undefined);
  const dispatch = jest.spyOn(navigationRef, 'dispatch').mockReturnValue(undefined);
  const ready = jest.spyOn(navigationRef, 'isReady').mockReturnValue(false);
  const reduced: string[] = [];
  const store = createStore((_, { type }) => reduced.push(type), applyMiddleware(navigationMiddleware));
  reduced.length = 0;

  store.dispatch(navigateTo('ResetPassword', { email: 'a@b.c' }));
  expect(dispatch).not.toHaveBeenCalled();

  ready.mockReturnValue(true);
  store.dispatch(popToTop());
  store.dispatch({ type: 'OTHER' });

  expect(dispatch.mock.calls).toEqual([[popToTop()]]);
  expect(reduced).toEqual(['OTHER']);
  expect(log.mock.calls).toEqual([
    ['{"type":"QLNavigation@NAVIGATE_TO_ROUTE","payload":{"name":"ResetPassword"}}'],
    ['{"type":"QLNavigation@POP_TO_TOP","payload":{}}'],
  ]);
});
