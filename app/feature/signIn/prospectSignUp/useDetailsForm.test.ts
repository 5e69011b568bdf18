/*
 * Runs `useDetailsForm` against a store with the real sign-up reducer and checks consent, fast
 * edits, a change of club, the campaign rule and restored entries. `fillIn` renders the hook and
 * brings the form to a state that can be submitted. Tests that pass the same store to several
 * helpers share the stored entries, while each call of `start` begins with a new store.
 */
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { setProspectCampaigns, submitProspectUserDetails } from '@/feature/signIn/prospectSignUp/actions';
import { prospectSignUpReducer } from '@/feature/signIn/prospectSignUp/reducer';
import { useDetailsForm } from '@/feature/signIn/prospectSignUp/useDetailsForm';

/**
 * Has no email address, because the hook takes that from the params in `open`.
 */
const nora = { firstName: 'Nora', lastName: 'Lake', phoneNumber: '2065550142' };
const open = { externalApplicationID: 'HC-1', email: 'nora@mail.example.com' };
const start = () => keepingStore(stateOf('prospect'), { prospectSignUp: prospectSignUpReducer });
/**
 * `createElement` is used because a `.ts` file can't contain JSX. `initialProps` are the hook's
 * params, and `rerender` replaces them.
 */
const show = (store = start(), initialProps = open) => {
  const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
  return renderHook(useDetailsForm, { initialProps, wrapper });
};
/**
 * Leaves the agreement to calls and messages untouched, so it is still false afterwards.
 */
const fillIn = (store = start()) => {
  const form = show(store);
  act(() => form.result.current.change({ ...nora, sourceOfAcquaintance: 'Web' }));
  act(() => form.result.current.toggleTerms());
  return form;
};

test("accepting the terms doesn't include agreeing to calls and messages", () => {
  const store = start();
  // The spy has to be in place before the hook is rendered, because `useDispatch` hands out the
  // `dispatch` that the store has at that time.
  const dispatch = jest.spyOn(store, 'dispatch');
  const { result } = fillIn(store);
  // `void` discards the result of `submit`, so that `act` gets no promise and stays synchronous.
  act(() => void result.current.submit());
  act(() => result.current.toggleCalls());
  act(() => void result.current.submit());
  // An array, because `mock.calls` holds the list of arguments for each call.
  const sent = (marketingPreferences: boolean) => [
    submitProspectUserDetails({ ...nora, ...open, sourceOfAcquaintance: 'Web', marketingPreferences }),
  ];
  expect(dispatch.mock.calls.filter(([{ type }]) => type === submitProspectUserDetails.type)).toEqual([
    sent(false),
    sent(true),
  ]);
});

test('several fields that the phone fills in at once all keep their values', () => {
  const { result } = show();
  // One `act` means no render between the edits, so each call comes from the same rendered
  // closure. If `edit` started from rendered values, the second change would reset `firstName` to
  // an empty string.
  act(() => {
    for (const [field, text] of Object.entries(nora)) result.current.change({ [field]: text });
    result.current.toggleTerms();
  });
  expect(result.current).toMatchObject({ profileInfoForm: nora, isTermsAndConditionsSelect: true });
});

test('a link for another club changes the email address in the open form and clears what was for the old club', () => {
  const { result, rerender } = fillIn();
  // The params no longer equal the stored `opened`, so `read` builds a new form from the old
  // personal details.
  rerender({ externalApplicationID: 'HC-2', email: 'nora@work.example.com' });
  expect(result.current.profileInfoForm).toEqual({
    ...nora,
    email: 'nora@work.example.com',
    sourceOfAcquaintance: '',
  });
  // The terms were accepted for HC-1, so they have to be accepted again for HC-2.
  expect(result.current).toMatchObject({ isTermsAndConditionsSelect: false, canSubmit: false });
});

test('guests must say how they heard about the club only if the club has answers to choose from', () => {
  const store = start();
  const { result } = fillIn(store);
  // No campaigns are in the store yet, so an empty answer is valid here. One campaign is enough to
  // make the same form invalid.
  act(() => result.current.change({ sourceOfAcquaintance: '' }));
  expect(result.current.canSubmit).toBe(true);
  act(() => void store.dispatch(setProspectCampaigns([{ id: 1, name: 'Web' }])));
  expect(result.current.canSubmit).toBe(false);
});

test("a guest's entries are restored after a kill of the app, but not for another email address", () => {
  const store = start();
  fillIn(store);
  // Rendering the hook anew with the same store stands for the restart: the new instance has no
  // local state and must get the entries from the store.
  expect(show(store).result.current).toMatchObject({ profileInfoForm: nora, isTermsAndConditionsSelect: true });
  // The entries are stored by email address, so another address starts with empty fields, even for
  // the same club.
  const next = show(store, { ...open, email: 'iris@mail.example.com' }).result.current;
  expect(next.profileInfoForm).toMatchObject({ firstName: '', lastName: '', phoneNumber: '' });
});
