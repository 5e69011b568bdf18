import { StaffRole } from '@/common/user/types';
import {
  buildSelectedFilterList,
  type FilterLists,
  formatPayloadFromFilter,
  getFilterByList,
  trainerIsNotInSelectedLocation,
} from '@/feature/people/clients/selectors/filterModel';
import type { ClientFilter } from '@/feature/people/clients/types/clientList';

test.each<[ClientFilter, object]>([
  [{}, {}],
  [{ view: 'basicMember' }, { view: 'basicMember', filter: { role: 'basic' } }],
  [{ view: 'digitalClient', location: 0, trainer: null, group: 0 }, { view: 'digitalClient' }],
  [
    { view: 'digitalClient', location: 4, trainer: 5, program: 41, challengeID: 61 },
    { view: 'digitalClient', locationID: 4, userID: 5, filter: { programID: 41, challengeID: 61 } },
  ],
  [
    { tag: { userTag: 'Knee' }, purchase: { nextProductID: 802 }, group: 7 },
    { filter: { userTag: 'Knee', nextProductID: 802, userGroupID: 7 } },
  ],
  // Both filters set the role: the later one wins.
  [
    { role: 'offline', view: 'basicMember' },
    { view: 'basicMember', filter: { role: 'basic' } },
  ],
  [
    { view: 'basicMember', role: 'offline' },
    { view: 'basicMember', filter: { role: 'offline' } },
  ],
])('formatPayloadFromFilter for %j', (filter, request) => {
  expect(formatPayloadFromFilter(filter)).toEqual(request);
});

test("the filters that can be added depend on the user's role and on the selected type of client", () => {
  const offered = (selectedFilter: ClientFilter, permissionLevel: StaffRole, more = {}) =>
    getFilterByList({ selectedFilter, permissionLevel, isFrontdesk: false, ...more }).join(' ');
  const { Trainer, Manager } = StaffRole;
  const all = 'location trainer tag group program purchase role challengeID';
  expect(offered({}, Manager)).toBe(all);
  expect(offered({ view: 'digitalClient', tag: { userTag: 'Knee' } }, Manager)).toBe(all.replace('tag ', ''));
  expect(offered({}, Trainer)).toBe(all.replace('trainer ', ''));
  expect(offered({ view: 'basicMember' }, Trainer)).toBe('location tag group purchase challengeID');
  expect(offered({ view: 'deactivatedClient' }, Trainer, { paymentStatus: 'notEnabled' })).toBe('location tag');
  expect(offered({}, Manager, { isFrontdesk: true })).toBe('location trainer tag purchase');
});

const tara = { id: 5, firstName: 'Tara', lastName: 'Brook', locations: [{ id: 1 }] };
const nina = { id: 6, firstName: 'Nina' };

test.each([
  [5, 4, true],
  [5, 1, false],
  [5, undefined, false],
  [6, 4, false],
  [9, 4, false],
])('trainer %s is outside of location %s: %s', (trainerID, locationID, isOutside) => {
  expect(trainerIsNotInSelectedLocation([tara, nina], trainerID, locationID)).toBe(isOutside);
});

test('the rows show the loaded names of the selected values in a fixed order', () => {
  const lists: FilterLists = {
    locations: [{ id: 4, name: 'Riverside' }],
    trainers: [tara],
    userTags: [],
    minePrograms: [],
    sharedPrograms: [{ id: 41, name: 'Stronger' }],
    userGroups: [{ id: 7, name: 'Runners', icon: 'ql-emoji-star' }],
    purchaseList: [],
    challengeList: [],
  };
  const filter: ClientFilter = { program: 41, group: 7, view: 'digitalClient', trainer: 5, location: 4, role: null };
  const rows = buildSelectedFilterList(filter, lists, true);
  expect(rows.map(({ type, selectedName, iconType, showAlert }) => [type, selectedName, iconType, showAlert])).toEqual([
    ['location', 'Riverside', 'location', undefined],
    ['trainer', 'Tara Brook', 'trainer', true],
    ['group', 'Runners', 'ql-emoji-star', undefined],
    ['program', 'Stronger', 'program', undefined],
    ['addFilter', '', 'addFilter', undefined],
  ]);
  expect(buildSelectedFilterList({ trainer: 9 }, lists, false)).toMatchObject([{ type: 'trainer', selectedName: '' }]);
});
