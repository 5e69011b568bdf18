import { combineReducers, createStore } from 'redux';
import { people } from '@/common/testing/people';
import { createPersistedReducers } from '@/core/persistence/createPersistedReducers';
import { createPersistor } from '@/core/persistence/persistor';
import { loginSuccess, showProgress, updateGroups } from '@/feature/signIn/login/actions';
import { loginReducer, persist as persistLogin } from '@/feature/signIn/login/reducer';
import {
  settingsSetupComplete,
  startFirstTimeExpirience,
  updatePermissions,
} from '@/feature/signIn/loginSequence/actions';
import { loginSequenceReducer, persist as persistLoginSequence } from '@/feature/signIn/loginSequence/reducer';

const persistence = { login: persistLogin, loginSequence: persistLoginSequence };
const startApp = async () => {
  const reducers = { login: loginReducer, loginSequence: loginSequenceReducer };
  const store = createStore(combineReducers(createPersistedReducers(reducers, persistence)));
  const persistor = createPersistor(store, persistence);
  await persistor.restore();
  return { store, persistor };
};

test.each([
  ['during the setup', []],
  ['between the steps', [settingsSetupComplete()]],
])('after a kill %s, the app continues the login sequence without a loading indicator', async (_, further) => {
  const { store, persistor } = await startApp();
  const token = { token_type: 'Bearer', access_token: 'a', refresh_token: 'r' };
  const { id } = people.trainer.profile;
  const groups = [{ id: 10, name: 'Northside Studio' }];
  store.dispatch(updateGroups(groups));
  store.dispatch(showProgress(true));
  store.dispatch(loginSuccess({ token, userid: id, accounttype: 1, groupID: 10, groupname: '', groupurl: '' }));
  store.dispatch(updatePermissions(true));
  store.dispatch(startFirstTimeExpirience());
  for (const action of further) store.dispatch(action);
  await persistor.flush();

  expect((await startApp()).store.getState()).toEqual({
    login: { inProgress: false, groups },
    loginSequence: { isOpen: true, setUp: 'waiting', permissions: true, iconSet: false, profileImageSet: false },
  });
});
