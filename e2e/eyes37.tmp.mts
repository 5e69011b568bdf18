import { journey, send } from './journey';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import { guideUpdate } from '@/ui/guide/actions';
import * as guides from '@/ui/guide/types/names';
import { openSessionCredits, openGiftSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { openSendOffer, openProductShareScreen } from '@/feature/purchases/storeProducts/actions';
const look = process.argv[2], size = process.argv[3] as any;
const out = `/tmp/eyes37/${look}-${size}`;
const MIA = people.clubClient.profile.id;
const massage = { externalApplicationID: '17', clientID: MIA, externalAppointmentTypeID: 'MAS45', serviceName: 'Sports massage', externalTrainerID: 'T902', levelID: '1', filterTitle: 'Appointment' } as const;
const R = look === 'redesigned' ? 'Reimagine' : '';
const run = (account: string, shots: [string, () => any[], ((page: any) => any)?][]) => journey(async ({ page, open, errors }) => {
  await open(`${account}&look=${look}`);
  await page.getByRole('tab').first().waitFor();
  await page.waitForTimeout(2500);
  const id = (people as any)[account]?.profile.id;
  if (id) await send(page, ...Object.values(guides).map((name) => guideUpdate(id, name)));
  await page.getByText('Got it!').click({ timeout: 1500 }).catch(() => 0);
  for (const [name, actions, act] of shots) {
    try {
      await send(page, popToTop()); await page.waitForTimeout(300);
      for (const a of actions()) await send(page, a);
      await page.waitForTimeout(2500);
      if (act) { await act(page); await page.waitForTimeout(1000); }
    } catch (e) { console.log(name, String(e).slice(0, 300)); }
    await page.screenshot({ path: `${out}-${name}.png` });
  }
  console.log(account, errors);
}, { size });
const nav = (n: string, p?: any) => () => [navigateTo(n as any, p)];
const end = async (page: any) => { await page.mouse.move(195, 500); await page.mouse.wheel(0, 3000); };
await run('clubClient', [
  ['01shop', nav('ShopServicesScreen' + R)],
  ['02packages', nav('ShopServicesScreen' + R), (p) => p.getByRole('tab', { name: /packages/i }).last().click()],
  ['03recurring', nav('RecurringCheckoutScreen' + R, { recurringServicePlanId: 'R701' })],
  ['04recurringEnd', nav('RecurringCheckoutScreen' + R, { recurringServicePlanId: 'R701' }), end],
  ['05nothingToday', nav('RecurringCheckoutScreen' + R, { recurringServicePlanId: 'R704' }), end],
  ['06package', nav('ShopServicesScreen' + R), async (p) => { await p.getByRole('tab', { name: /packages/i }).last().click(); await p.getByRole('group', { name: 'Personal training, 8 sessions' }).getByRole('button').click(); await p.waitForTimeout(1500); }],
  ['07filtered', () => [setXolShopServicesFilter(massage), navigateTo(('ShopServicesScreen' + R) as any)], (p) => p.getByRole('tab', { name: /packages/i }).last().click().catch(() => 0)],
  ['08payAndBook', () => [setXolShopServicesFilter(massage), navigateTo(('ShopServicesScreen' + R) as any)], async (p) => { await p.getByRole('tab', { name: /packages/i }).last().click(); await p.getByRole('group', { name: 'Sports massage, 5 sessions' }).getByRole('button').click(); await p.waitForTimeout(1500); }],
  ['09selfRecharge', nav('SelfRechargeScreen' + R, { headerTitle: 'Appointment', serviceName: 'Sports massage', externalApplicationID: '17', externalEventTypeID: 'MAS45', externalTrainerID: 'T902', levelID: '1' })],
  ['10selfCheckout', nav('SelfRechargeScreen' + R, { headerTitle: 'Appointment', serviceName: 'Sports massage', externalApplicationID: '17', externalEventTypeID: 'MAS45', externalTrainerID: 'T902', levelID: '1' }), async (p) => { await p.getByText('SELECT').first().click(); await p.waitForTimeout(1500); }],
  ['11balance', nav('SessionBalanceReimagine')],
]);
await run('robinAtClub', [
  ['20services', nav('ListRecurringServicesScreen')],
  ['21detail', nav('DetailRecurringScreen', { recurringServiceId: 'RS8201' })],
  ['22cancel', nav('CancelRecurringServiceScreen', { recurringServiceId: 'RS8201' })],
]);
await run('prospect', [
  ['30home', () => []],
  ['31plans', nav(R ? 'ShowMembershipPlanScreenReimagine' : 'ShowMembershipPlansScreen')],
  ['32form', nav('DemographicForm' + R, { planId: 'P501' })],
  ['33confirm', nav(R ? 'ConvertProspectConfirmationReimagine' : 'ConvertProspectConfirmationScreen')],
]);
await run('fullClient', [
  ['40purchases', nav('MyPurchase')],
  ['41credits', () => [openSessionCredits()]],
]);
const clara = people.fullClient.profile.id;
await run('trainer', [
  ['50offer', () => [openSendOffer({ from: 'clientProfile', selectedClients: [{ userID: clara }] })]],
  ['51gift', () => [openGiftSessionCredits({ from: 'clientProfile', selectedClients: [{ userID: clara }] })]],
  ['52share', () => [openProductShareScreen({})]],
  ['53credits', () => [openSessionCredits(clara)]],
  ['54view', nav('ViewProduct')],
]);
process.exit(0);
