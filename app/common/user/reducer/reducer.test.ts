import { groupSettingsDocument, updateGroupSettings } from '@/common/group/actions';
import { groupSettingsReducer } from '@/common/group/reducer';
import type { GroupSettingsState } from '@/common/group/types';
import * as actions from '@/common/user/actions';
import { initialState, userReducer } from '@/common/user/reducer/user';
import { userProfileReducer } from '@/common/user/reducer/userProfile';
import { userSettingsReducer } from '@/common/user/reducer/userSettings';
import { clearCached } from '@/core/appEvents/actions';
import { loginSuccess } from '@/feature/signIn/login/actions';

test('stores the sign-in response, also from `loginSuccess` alone after a crash', () => {
  const token = { token_type: 'Bearer', access_token: 'a', refresh_token: 'r' };
  const signIn = { userid: 5, token, accounttype: 1, groupID: 10, groupname: 'Northside', groupurl: 'https://n.test' };
  expect(userReducer(initialState, actions.userDocument(signIn))).toEqual({ ...initialState, ...signIn });
  expect(userReducer(initialState, loginSuccess(signIn))).toEqual({ ...initialState, ...signIn });
});

test('permissions are merged by user, and deleted together', () => {
  const stored = [
    actions.storeUserPermission({ id: 7, data: { manageUser: true } }),
    actions.storeUserPermission({ id: 7, data: { messageUser: false } }),
    actions.saveClientsList([{ id: 7 }, { id: 8 }]),
    actions.deleteClientFromClientsList(7),
  ].reduce(userReducer, initialState);
  expect(stored.userPermissions).toEqual({ 7: { manageUser: true, messageUser: false } });
  expect(stored.clients).toEqual([{ id: 8 }]);
  expect(userReducer(stored, clearCached())).toEqual({ ...stored, userPermissions: {} });
});

test('new settings are merged into the stored ones', () => {
  const state = [
    actions.userSettingsDocument(5, { unitWeight: 'kg', email: { news: true } }),
    actions.userSettingsDocumentInprogress(true),
    actions.userSettingsDocument(5, { email: { reminders: true } }),
  ].reduce(userSettingsReducer, {});
  expect(state).toEqual({ 5: { unitWeight: 'kg', email: { reminders: true } }, inProgress: true });
});

test('`updateGroupSettings` merges deeply, and `groupSettingsDocument` replaces whole fields', () => {
  const state: GroupSettingsState = {
    5: { groupName: 'Northside', permission: { ssoMute: false, allowManageClient: true } },
  };
  const settings = { permission: { ssoMute: true } };
  expect(groupSettingsReducer(state, updateGroupSettings(5, settings))).toEqual({
    5: { groupName: 'Northside', permission: { ssoMute: true, allowManageClient: true } },
  });
  expect(groupSettingsReducer(state, groupSettingsDocument(5, settings))).toEqual({
    5: { groupName: 'Northside', ...settings },
  });
  expect(groupSettingsReducer({}, updateGroupSettings(5, settings))).toEqual({ 5: settings });
});

describe('profiles', () => {
  const state = { 7: { firstName: 'Clara', tags: { user: ['a', 'b', 'c'], system: ['s'] } }, credit: 3 };
  const change = { firstName: undefined, tags: { user: ['x'] } };

  test('`userProfileUpdate` merges lists by element and keeps missing fields', () => {
    expect(userProfileReducer(state, actions.userProfileUpdate(7, change))).toEqual({
      7: { firstName: 'Clara', tags: { user: ['x', 'b', 'c'], system: ['s'] } },
      credit: 3,
    });
  });

  test('`userProfileAssign` replaces whole fields, and `userProfilesUpdate` whole profiles', () => {
    expect(userProfileReducer(state, actions.userProfileAssign(7, { tags: { user: ['x'] } }))[7]).toEqual({
      firstName: 'Clara',
      tags: { user: ['x'] },
    });
    expect(userProfileReducer(state, actions.userProfilesUpdate({ 7: { lastName: 'Hill' } }))).toEqual({
      7: { lastName: 'Hill' },
      credit: 3,
    });
    expect(userProfileReducer(state, actions.userProfilesDelete(7))).toEqual({ credit: 3 });
  });
});
