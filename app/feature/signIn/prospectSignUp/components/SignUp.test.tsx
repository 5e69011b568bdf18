/*
 * Renders the form for the email address and checks which actions it dispatches. The dispatch
 * function is a mock, so nothing navigates and no reducer runs. The preset reaches the component
 * through a slice that the real reducer has built.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import * as redux from 'react-redux';
import { FeaturePresets } from '@/common/group/types';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { setProspectSignUpPreset } from '@/feature/signIn/prospectSignUp/actions';
import { SignUp } from '@/feature/signIn/prospectSignUp/components/SignUp';
import { prospectSignUpReducer } from '@/feature/signIn/prospectSignUp/reducer';
import { alert } from '@/platform/alert/alert';
import { renderIn } from '@/ui/kit/testing/renderIn';

// Replaces the native dialog, so that the test can read what would have been shown.
jest.mock('@/platform/alert/alert', () => ({ alert: { show: jest.fn() } }));

const dispatch = jest.fn();
/**
 * The mock is shared by the tests, so its calls are cleared before each rendering. Without a
 * preset, the slice holds undefined.
 */
const open = async (preset?: FeaturePresets) => {
  dispatch.mockClear();
  jest.spyOn(redux, 'useDispatch').mockReturnValue(dispatch);
  await renderIn(<SignUp />, {
    slices: { prospectSignUp: prospectSignUpReducer(undefined, setProspectSignUpPreset(preset)) },
  });
};

test("an invalid email address doesn't continue", async () => {
  await open();
  await fireEvent.press(screen.getByText('CONTINUE'));
  expect(alert.show).toHaveBeenCalledWith(expect.objectContaining({ title: 'Invalid email address.' }));
  expect(dispatch).not.toHaveBeenCalled();
});

// Only the first preset leads to the redesigned list. Another preset and a missing one both lead
// to the classic list.
test.each([
  [FeaturePresets.XolConnect, RouteNames.ProspectFindClubReImagine],
  [FeaturePresets.DefaultQuillmoor, RouteNames.ProspectFindClub],
  [undefined, RouteNames.ProspectFindClub],
])('with the preset %s, the clubs open in its look', async (preset, route) => {
  await open(preset);
  await fireEvent.changeText(screen.getByLabelText('Email'), 'iris@mail.example.com');
  await fireEvent.press(screen.getByText('CONTINUE'));
  // Compares the complete list of calls, so an additional action would fail the test too.
  expect(dispatch.mock.calls).toEqual([[navigateTo(route, { email: 'iris@mail.example.com' })]]);
});

test('"Sign in" is recorded in the statistics and opens the login screen', async () => {
  await open();
  await fireEvent.press(screen.getByText('SIGN IN'));
  // The comparison includes the order: the usage event must come before the navigation.
  expect(dispatch.mock.calls.map(([{ type }]) => type)).toEqual([qlUsageThrowEvent.type, navigateTo.type]);
});
