import { screen } from '@testing-library/react-native';
import { stateOf } from '@/common/testing/people';
import { strings } from '@/core/strings/strings';
import { AssignToScreen } from '@/feature/people/memberRole/screens/AssignToScreen';
import { ChangeMemberTrainerScreen } from '@/feature/people/memberRole/screens/ChangeMemberTrainerScreen';
import { renderIn } from '@/ui/kit/testing/renderIn';

const CLIENT = 11;
const TARA = { id: 5, firstName: 'Tara', locations: [{ id: 3 }] };

test.each([
  ['keeps a trainer who works there', 3, 'Tara'],
  ['needs another trainer if theirs doesn’t work there', 4, 'Select'],
])('a client who moves to another location %s', async (_, id, trainer) => {
  const state = stateOf('owner');
  const profile = { role: 'fullAccess', status: 'active', trainerID: TARA.id, trainerName: 'Tara' } as const;
  const userTrainers = { data: [TARA], byLocation: {} } as object;
  // The user has picked another location.
  const edited = { location: { id, name: 'Riverside', isActive: true } };
  const workflowState = { byKey: { [`assignTo_${CLIENT}`]: { state: { seen: {}, edited } } } };
  await renderIn(<AssignToScreen {...({ route: { params: { clientId: CLIENT } } } as any)} />, {
    slices: { ...state, userTrainers, userProfile: { [CLIENT]: profile }, workflowState } as object,
  });
  screen.getByText(trainer);
});

test.each([
  ['no trainer works there', { 4: { data: [], total: 0 } }, 1],
  ['the list isn’t loaded yet', {}, 0],
])('the message that there are no trainers is shown or hidden where %s', async (_, byLocation, count) => {
  const userTrainers = { data: [TARA], total: 1, byLocation } as object;
  await renderIn(<ChangeMemberTrainerScreen {...({ route: { params: { locationId: 4 } } } as any)} />, {
    slices: { ...stateOf('owner'), userTrainers } as object,
  });
  expect(screen.queryAllByText(strings.nullScreen.trainerPicker.title)).toHaveLength(count);
});
