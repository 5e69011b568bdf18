import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import type { RootState } from '@/core/store/state';
import { useSignOut } from '@/feature/home/more/useSignOut';
import { logoutUser } from '@/feature/signIn/login/actions';
import { alert } from '@/platform/alert/alert';

const start = (queue: object[]) => {
  const show = jest.spyOn(alert, 'show').mockReset();
  const store = legacy_createStore(() => ({ uploader: { queue } }) as unknown as RootState);
  const dispatch = jest.spyOn(store, 'dispatch');
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  renderHook(useSignOut, { wrapper }).result.current();
  return { dispatch, question: show.mock.calls[0][0] };
};

test('signing out requires a confirmation', () => {
  const { dispatch, question } = start([]);
  expect(dispatch).not.toHaveBeenCalledWith(logoutUser());
  question.buttons?.find(({ style }) => style !== 'cancel')?.onPress?.();
  expect(dispatch).toHaveBeenCalledWith(logoutUser());
});

test('the confirmation warns that files still being uploaded would be lost', () => {
  expect(start([]).question.message).toBe('Are you sure you wish to sign out?');
  expect(start([{}, {}]).question.message).toMatch(/^2 files .+ lost\. Are you sure/);
});
