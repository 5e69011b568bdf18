import { type PersonKey, people, stateOf } from '@/common/testing/people';
import {
  formateClientList,
  getClientListHeader,
  getClientListMode,
  onActiveClientList,
} from '@/feature/people/clients/selectors/clientList';
import type { ClientFilter, ClientListState } from '@/feature/people/clients/types/clientList';

const { sharedTrainer, trainer } = people;

test.each<[PersonKey, ClientFilter, boolean]>([
  ['trainer', { view: 'activeClient', location: 0, tag: null }, true],
  ['trainer', { view: 'activeClient', location: 1 }, false],
  ['trainer', { view: 'pendingClient' }, false],
  ['sharedTrainer', { view: 'digitalClient', trainer: sharedTrainer.profile.id }, true],
  ['sharedTrainer', { view: 'activeClient', trainer: trainer.profile.id }, false],
  ['sharedTrainer', { view: 'activeClient' }, false],
])('onActiveClientList for %s with the filter %j: %s', (person, appliedFilter, answer) => {
  expect(onActiveClientList({ ...stateOf(person), clientList: { appliedFilter } })).toBe(answer);
});

test.each<[Partial<ClientListState>, string]>([
  [{ onSearch: false, searchTerm: 'ann' }, 'normal'],
  [{ onSearch: true, searchTerm: '', appliedFilter: { view: 'pendingClient' } }, 'normal'],
  [{ onSearch: true, searchTerm: '', appliedFilter: { location: 1 } }, 'filter'],
  [{ onSearch: true, searchTerm: 'ann', appliedFilter: { location: 1 } }, 'search'],
])('getClientListMode for %j: %s', (clientList, mode) => {
  expect(getClientListMode({ ...stateOf('trainer'), clientList })).toBe(mode);
});

const SAM = sharedTrainer.profile.id;
test.each<[PersonKey, Partial<ClientListState>, string, string | undefined]>([
  ['trainer', {}, 'Active', undefined],
  ['trainer', { clientType: 'pendingClient' }, 'Pending', 'Mine'],
  ['owner', { clientType: 'pendingClient' }, 'Pending', 'All Trainers'],
  ['owner', { clientType: 'pendingClient', appliedFilter: { trainer: SAM } }, 'Pending', 'Sam Whitaker'],
  ['owner', { clientType: 'digitalClient', appliedFilter: { trainer: SAM } }, 'Coaching', undefined],
])('the title of the client list for %s with %j: %s, %s', (person, clientList, title, subtitle) => {
  const userProfile = { ...stateOf(person).userProfile, [SAM]: sharedTrainer.profile };
  const state = stateOf(person, { clientList: clientList as ClientListState, userProfile });
  expect(getClientListHeader(state)).toEqual({ title, subtitle });
});

test("a row says that a client hasn't signed in yet only if the client's profile was loaded", () => {
  const row = { id: 11, firstName: 'Clara' };
  const signInOf = (profile?: object) =>
    formateClientList([{ ...row }], profile ? { 11: profile } : {})[0].latestSignedIn;
  expect([undefined, row, { ...row, timestamp: 1 }].map(signInOf)).toEqual([undefined, undefined, 'Not yet']);
});
