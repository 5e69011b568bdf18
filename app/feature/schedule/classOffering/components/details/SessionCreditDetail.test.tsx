import { screen } from '@testing-library/react-native';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { SaveSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { sessionTrackingReducer } from '@/feature/purchases/sessionCredits/reducer';
import type { SessionCredit } from '@/feature/purchases/sessionCredits/types';
import { SessionCreditDetail } from '@/feature/schedule/classOffering/components/details/SessionCreditDetail';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  ['the last loaded number of credits', 3],
  ['nothing if no number was ever loaded', undefined],
])('after a start without a connection, a client sees %s', (_what, amount) => {
  const state = stateOf('fullClient');
  const unasked = sessionTrackingReducer(undefined, { type: '' });
  const credits = [{ sessionCreditID: 1, appointmentTypeID: 2, amount }] as SessionCredit[];
  const { recentCredits } = amount
    ? sessionTrackingReducer(unasked, SaveSessionCredits(credits, User.id(state)))
    : unasked;
  renderIn(<SessionCreditDetail appointmentTypeID={2} />, {
    slices: { ...state, sessionTracking: { ...unasked, recentCredits } },
  });
  expect(screen.queryByText(/^\d+$/)?.props.children).toBe(amount);
});
