import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { Status } from '@/core/requests/fetchStatus';
import { useCreditCount } from '@/feature/schedule/appointments/components/booking/useCreditCount';

test.each([
  [Status.Success, [2, 0]],
  [Status.Loading, [2, 0]],
  // The client may have bought credits since the last successful load.
  [Status.Error, [2, undefined]],
])('after the status %s, the credit counts of a client are %j', (status, counts) => {
  const sessionTracking: any = { sessionCredits: [{ appointmentTypeID: 1, amount: 2 }], fetchStatus: { status } };
  const store = legacy_createStore(() => stateOf('fullClient', { sessionTracking }));
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(useCreditCount, { wrapper });
  expect([1, 2].map(result.current)).toEqual(counts);
});
