import { screen } from '@testing-library/react-native';
import { stateOf } from '@/common/testing/people';
import { AssignToScreen } from '@/feature/people/memberRole/screens/AssignToScreen';
import { renderIn } from '@/ui/kit/testing/renderIn';

const CLIENT = 11;
const TARA = { id: 5, firstName: 'Tara', locations: [{ id: 3 }] };

test.each([
  ['keeps a trainer who works there', 3, 'Tara'],
  ['needs another one when theirs does not', 4, 'Select'],
])('a client who moves to another location %s', async (_, id, trainer) => {
  const state = stateOf('owner');
  const profile = { role: 'fullAccess', status: 'active', trainerID: TARA.id, trainerName: 'Tara' } as const;
  const userTrainers = { data: [TARA], byLocation: {} } as object;
  const params = { clientId: CLIENT, location: { id, name: 'Riverside', isActive: true } };
  await renderIn(<AssignToScreen {...({ route: { params } } as any)} />, {
    slices: { ...state, userTrainers, userProfile: { [CLIENT]: profile } } as object,
  });
  screen.getByText(trainer);
});
