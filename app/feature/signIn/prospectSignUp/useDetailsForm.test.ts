import { act, renderHook } from '@testing-library/react-native';
import { submitProspectUserDetails } from '@/feature/signIn/prospectSignUp/actions';
import { useDetailsForm } from '@/feature/signIn/prospectSignUp/useDetailsForm';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ useDispatch: () => mockDispatch }));

const nora = { firstName: 'Nora', lastName: 'Lake', phoneNumber: '2065550142' };
const open = { externalApplicationID: 'HC-1', email: 'nora@mail.example.com' };
const fillIn = () => {
  const form = renderHook(useDetailsForm, { initialProps: open });
  act(() => form.result.current.change({ ...nora, sourceOfAcquaintance: 'Web' }));
  act(() => form.result.current.toggleTerms());
  return form;
};

test('who accepts the terms has not agreed to calls and messages', () => {
  const { result } = fillIn();
  result.current.submit();
  act(() => result.current.toggleCalls());
  result.current.submit();
  const sent = (marketingPreferences: boolean) => [
    submitProspectUserDetails({ ...nora, ...open, sourceOfAcquaintance: 'Web', marketingPreferences }),
  ];
  expect(mockDispatch.mock.calls).toEqual([sent(false), sent(true)]);
});

test('a guest link that leads to the open form brings its address, and nothing that was said to another club', () => {
  const { result, rerender } = fillIn();
  rerender({ externalApplicationID: 'HC-2', email: 'nora@work.example.com' });
  expect(result.current.profileInfoForm).toEqual({
    ...nora,
    email: 'nora@work.example.com',
    sourceOfAcquaintance: '',
  });
  expect(result.current).toMatchObject({ isTermsAndConditionsSelect: false, canSubmit: false });
});
