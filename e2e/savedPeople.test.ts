// About: clients, memberRole, myProfile, profile, userTags, customForm, support, settings

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { getUserProfiles } from '@/common/user/requests/actions';
import { emailAppSupport } from '@/feature/home/support/actions';
import { supportPaths } from '@/feature/home/support/paths';
import { openDailyCustomForm } from '@/feature/people/customForm/actions';
import { customFormPaths } from '@/feature/people/customForm/paths';
import { openProfile } from '@/feature/people/profile/actions';
import { openUserTag } from '@/feature/people/userTags/actions';
import { logoutUser } from '@/feature/signIn/login/actions';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, journey, kill, send, until, untilHome, untilStored } from './journey';
import { isTicked, type SavedForm, saveAgain, saveAndGoOn, textIn } from './savedForms';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

/** Enters a different text each time, because an unchanged text isn't saved. */
const field = (name: string | RegExp, begin = 'Text') => {
  let count = 0;
  const find = (page: Page) => page.getByRole('textbox', { name }).filter({ visible: true }).last();
  return {
    fill: (page: Page) => {
      count += 1;
      return find(page).fill(`${begin} ${count}`);
    },
    isFilled: async (page: Page) =>
      (await find(page).isVisible()) && (await textIn(find(page))) === `${begin} ${count}`,
  };
};
const choice = (role: 'checkbox' | 'radio', ...names: string[]) => {
  let count = 0;
  let wanted = true;
  const find = (page: Page) =>
    page
      .getByRole(role, { name: names[count % names.length] })
      .filter({ visible: true })
      .last();
  return {
    fill: async (page: Page) => {
      count += 1;
      wanted = role === 'radio' || !(await find(page).isChecked());
      await find(page).click();
    },
    isFilled: async (page: Page) => (await find(page).isVisible()) && (await isTicked(find(page))) === wanted,
  };
};

const ofTrainers: Record<string, Record<string, SavedForm>> = {
  'client details': {
    'new client': {
      open: ({ page }) => send(page, navigateTo('AddClient')),
      fill: async (page) => {
        await page.getByLabel('First name').fill('Nora');
        await page.getByLabel('Last name').fill('Lake');
        await page.getByLabel('Phone').fill('2065550142');
        await page.getByLabel('Email').fill('nora.lake@mail.example.com');
      },
      isFilled: async (page) => {
        const name = page.getByLabel('First name').filter({ visible: true });
        return (await name.isVisible()) && (await textIn(name)) === 'Nora';
      },
      path: userPaths.add,
      look: userPaths.find,
    },
    profile: {
      open: ({ page }) => send(page, navigateTo('EditProfile', { clientId: CLARA })),
      ...field(/^First name/i),
      path: userPaths.setProfile,
    },
    consultation: {
      open: async ({ page }) => {
        await send(page, openProfile(CLARA));
        await page.getByTestId('test:id/nav_routes_profile_consultation').last().click();
        const more = page.getByRole('button', { name: 'More', exact: true }).filter({ visible: true }).last();
        const answer = page.getByRole('textbox', { name: 'Medication' });
        await more.or(answer).first().waitFor();
        if (await answer.isVisible()) return;
        await more.click();
        await page.getByText('Edit answers', { exact: true }).last().click();
      },
      ...field('Medication'),
      path: userPaths.setConsultation,
    },
  },
  'client management': {
    coaching: {
      open: ({ page }) => send(page, navigateTo('ChangeClientRole', { clientId: CLARA })),
      ...choice('radio', 'Offline', '1-way'),
      path: userPaths.setPrivilege,
    },
    'days ahead': {
      open: ({ page }) => send(page, navigateTo('ChangeCalendarVisibility', { clientId: CLARA })),
      ...choice('radio', '3 days', '7 days'),
      path: userPaths.setProfile,
    },
    tags: { open: ({ page }) => send(page, openUserTag(CLARA)), ...choice('checkbox', 'Knee'), path: userPaths.setTag },
  },
};

const checkIn = (page: Page) => page.frameLocator('iframe[title="Web page"]').last();
const answerField = (page: Page) => checkIn(page).getByRole('textbox').last();
const askedOf = ({ sandbox: { business } }: Journey) =>
  planOf(business, CLARA).find(({ type }) => type === 'customForm') ?? assert.fail();
/** Opens the check-in form that Clara must fill in today. */
const openCheckIn = async (it: Journey) => {
  const { id, date } = Object.assign(askedOf(it), { status: 'scheduled', date: getAPIFormattedDate() });
  await send(it.page, openDailyCustomForm(String(id), date, 'ClientCalendar'));
  await answerField(it.page).waitFor();
};

const ofClients: Record<string, SavedForm> = {
  'message to support': {
    open: ({ page }) => send(page, emailAppSupport()),
    ...field(/.*/),
    save: (page) => page.getByRole('button', { name: 'Send', exact: true }).last().click(),
    path: supportPaths.addSupportTicket,
  },
  'own profile': {
    open: async ({ page, sandbox: { business } }) => {
      Object.assign(business.profiles[CLARA], { allowEditProfile: true });
      await send(page, getUserProfiles([CLARA]));
      await page.waitForFunction((id) => quillmoorStore.getState().userProfile[id]?.allowEditProfile, CLARA);
      await send(page, navigateTo('EditProfile'));
    },
    ...field(/^First name/i),
    path: userPaths.setProfile,
  },
  units: {
    open: ({ page }) => send(page, navigateTo('Units')),
    ...choice('radio', 'Milliliters', 'Ounces'),
    path: userPaths.setProfile,
  },
  'check-in': {
    open: openCheckIn,
    fill: (page) => answerField(page).fill('Five runs'),
    // The page may close while its field is being read. So use a short timeout.
    isFilled: async (page) =>
      (await answerField(page)
        .inputValue({ timeout: 500 })
        .catch(() => '')) === 'Five runs',
    save: (page) => checkIn(page).getByRole('button', { name: 'Submit' }).click(),
    path: customFormPaths.submit,
  },
};

for (const [what, forms] of Object.entries(ofTrainers)) {
  test(`a saved form of ${what} is closed, whatever screen the trainer has opened since`, () =>
    saveAndGoOn('trainer', forms));
}
test("after a lost response, saving a new client again isn't rejected", () =>
  saveAgain('trainer', ofTrainers['client details']));
test('forms that clients send are closed, whatever screen they have opened since', () =>
  saveAndGoOn('fullClient', ofClients));

test('the answers of a check-in form are restored after a kill, for example while the camera is open', () =>
  journey(async (it) => {
    const { page, context, sandbox, open } = it;
    await open('fullClient');
    await untilHome(page);
    await openCheckIn(it);
    await checkIn(page).getByText('4', { exact: true }).click();
    await checkIn(page).getByText('Travel').click();
    await answerField(page).fill('Five runs');
    await untilStored(page);
    const next = await kill(page, context);
    await next.goto(sandbox.url);
    await until(async () => (await answerField(next).inputValue()) === 'Five runs');
    await checkIn(next).getByRole('button', { name: 'Submit' }).click();
    await until(() => askedOf(it).status === 'tracked');
    assert.deepEqual(askedOf(it).detail, {
      answers: [
        { type: 'rate', value: '4' },
        { type: 'single', value: null },
        { type: 'multi', picks: [2] },
        { type: 'text', value: 'Five runs' },
      ],
    });
  }));

test("on a club's tablet, the next guest sees no entries of the previous one", () =>
  journey(
    async ({ page, open }) => {
      await open();
      // Another user has just signed out.
      await send(page, logoutUser());
      const begin = async (email: string) => {
        await page.getByText('GUEST SIGN UP').click();
        await page.getByText('Already have an account?').waitFor();
        await page.getByLabel('Email', { exact: true }).last().fill(email);
        await page.getByText('CONTINUE').click();
        await page.getByTestId('test:id/choose Harbour Club South Bay').click();
        await page.getByText('CONTINUE').last().click();
        await page.getByLabel('First name:*').waitFor();
      };
      await begin('nora.lake@mail.example.com');
      await page.getByLabel('First name:*').fill('Nora');
      await page.getByLabel('Phone number:*').fill('2065550142');
      await untilStored(page);
      await page.reload();
      await begin('iris.vale@mail.example.com');
      for (const name of ['First name:*', 'Phone number:*'])
        assert.equal(await page.getByLabel(name).inputValue(), '', name);
    },
    { appType: 'DEV_NORMAL' },
  ));
