import { type PersonKey, people, stateOf } from '@/common/testing/people';
import { onActiveClientList } from '@/feature/clients/selectors/clientList';

const { sharedTrainer, trainer } = people;

test.each<[PersonKey, Record<string, unknown>, boolean]>([
  ['trainer', { view: 'activeClient', location: 0, tag: null }, true],
  ['trainer', { view: 'activeClient', location: 1 }, false],
  ['trainer', { view: 'pendingClient' }, false],
  ['sharedTrainer', { view: 'digitalClient', trainer: sharedTrainer.profile.id }, true],
  ['sharedTrainer', { view: 'activeClient', trainer: trainer.profile.id }, false],
  ['sharedTrainer', { view: 'activeClient' }, false],
])('the filter that the whole active list answers: %s, %j: %s', (person, appliedFilter, answer) => {
  const clientList = { appliedFilter, showClientTypeMenu: false };
  expect(onActiveClientList({ ...stateOf(person), clientList })).toBe(answer);
});
