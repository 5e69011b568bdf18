import { navigateTo, popToTop } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { SandboxServer } from '../../sandbox/server';
import { openingsFor } from './openings';
import type { Phone } from './phone';

const CLARA = 11;
/** Closes the hint that lies over the first screen of some. */
const READ = 'Got it!';
/** These show what was chosen on the screen before, and nothing without it. */
const empty: RouteName[] = [
  'CancelMembershipScreen',
  'CancelMembershipScreenReimagine',
  'ChallengeParticipantList',
  'CommentFileScreen',
  'EmptyMainTrainerThread',
  'MealItemEditDescription',
  'PartnerAppConflictModal',
  'SavedMealsEditDescription',
  'SelfFreezeConfirmationScreen',
  'SelfFreezeConfirmationScreenReimagine',
];

export const accounts = { fullClient: 'More', trainer: 'Clients' };
export const looks = ['classic', 'redesigned'];

/** Opens every screen once, and gives what is wrong with each. */
export const visitScreens = async (phone: Phone, { business }: SandboxServer, account: string, look: string) => {
  const openings: Partial<Record<RouteName, object>> = openingsFor(business, CLARA);
  const tab = accounts[account as keyof typeof accounts];
  const enter = async () => {
    phone.start(`?enter=${account}&look=${look}`);
    await phone.until(() => [tab, READ].some(phone.hands.sees), `the first screen of ${account}`);
    if (phone.hands.sees(READ)) await phone.press(READ);
    phone.readHints(business.accounts.find(({ key }) => key === account)!.id);
    await phone.sees(tab);
  };
  const open = async (name: RouteName) => {
    phone.dispatch(popToTop());
    await phone.rest(50);
    phone.dispatch(navigateTo(name, { ...openings[name] } as any));
    await phone.rest();
    if (!empty.includes(name)) await phone.until(() => phone.hands.textsInApp().length, 'anything on the screen');
    const stray = phone.hands.strayTexts();
    if (stray.length) throw new Error(`"${stray.join('", "')}" stands outside of a <Text>`);
  };

  await enter();
  const faults: string[] = [];
  for (const name of Object.values(RouteNames)) {
    await open(name).catch(({ message }) => phone.faults.push(message));
    phone.hands.closeAlerts();
    if (!phone.faults.length) continue;
    faults.push(`${name}: ${phone.faults.splice(0).join('\n')}`);
    // An error may have ended the app.
    await enter();
  }
  phone.faults.push(...faults);
};
