import { groupSettingsDocument } from '@/common/group/actions';
import type { GroupSettings } from '@/common/group/types';
import { userDocument, userProfileAction, userSettingsDocument } from '@/common/user/actions';
import * as User from '@/common/user/selectors';
import type { SignIn, UserProfile, UserSettings } from '@/common/user/types';
import { updateBranding } from '@/common/whiteLabel/actions';
import { clearData, userSettingsChanged } from '@/core/appEvents/actions';
import { fullRefreshApp } from '@/core/appState/actions';
import { loginSuccess } from '@/feature/signIn/login/actions';
import { loginSequenceCompleted } from '@/feature/signIn/loginSequence/actions';
import { sandbox } from '@/platform/sandbox/sandbox';
import { persistor, store } from '@/root/store';

type Entry = { signIn: SignIn; profile: UserProfile; settings: UserSettings; groupSettings: GroupSettings };

/** The parameters in the page's address. Empty outside of builds for the sandbox (the test server). */
export const asked = new URLSearchParams(sandbox ? globalThis.location?.search : '');

/** Signs in a demo user without a password, for `?enter=trainer`. `&look=redesigned` selects the other look. */
export const enterDemo = async (key: string) => {
  const look = asked.get('look');
  const answer = await fetch(`${sandbox?.origin}/_enter/${key}${look ? `?look=${look}` : ''}`);
  if (!answer.ok) throw new Error((await answer.json()).message);
  const { signIn, profile, settings, groupSettings }: Entry = await answer.json();
  const { userid } = signIn;
  const actions = [
    clearData(),
    userDocument(signIn),
    userSettingsDocument(userid, settings),
    userSettingsChanged(),
    groupSettingsDocument(userid, groupSettings),
    userProfileAction(userid, profile),
    updateBranding(),
    loginSuccess(signIn),
    loginSequenceCompleted(),
    fullRefreshApp(),
  ];
  for (const action of actions) store.dispatch(action);
  // Store the sign-in before anything is rendered, as after every sign-in.
  await persistor.flush();
  // Remove the parameter, so that a reload of the page continues with the stored state.
  asked.delete('enter');
  globalThis.history?.replaceState(null, '', `/?${asked}`);
};

/**
 * Signs in the demo user in the page's address. The catalogue needs a signed-in user, so it uses the current one or signs in a
 * client.
 */
export const enterAsked = async () => {
  const key = asked.get('enter') ?? (asked.has('catalogue') && !User.isSignedIn(store.getState()) && 'fullClient');
  if (key) await enterDemo(key);
};
