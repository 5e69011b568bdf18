// About: profile

import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { openProfile } from '@/feature/people/profile/actions';
import { closeBrowser, isAndroid, journey, mainWay, putKeyboardAway, until, untilStored } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const shows = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
/**
 * Waits for the tabs before using the store, which exists once the app has started. Both the first
 * page and the one after the kill use it.
 */
const open = async (page: Page) => {
  await page.getByRole('tab').first().waitFor();
  await page.evaluate((action) => globalThis.quillmoorStore.dispatch(action), openProfile(CLARA));
  await page.getByTestId('test:id/nav_routes_profile_consultation').last().click();
};

mainWay("answers that are rejected or interrupted by a kill stay in the form, and other users' changes are kept", () =>
  journey(async ({ page, context, sandbox, open: enter }) => {
    // Reads the answers anew on each call, so the checks also hold if saving replaces the object.
    const answers = () => sandbox.business.consultations[CLARA];
    sandbox.business.consultations[CLARA] = { doctor: 'Dr Reed' };
    await enter('trainer');
    await open(page);
    await press(page, 'FILL IN');
    await page.getByLabel('What do you want to achieve?').fill('Climb a mountain');
    await page.getByLabel('Days per week').fill('3');
    // Refuses one attempt, so the same form can be saved later without a further change here.
    sandbox.faults.refuse = { [userPaths.setConsultation]: { status: 403, message: 'Not allowed', times: 1 } };
    await press(page, 'Save');
    await shows(page, 'Not allowed');
    await press(page, 'OK');
    assert.equal(await page.getByLabel('What do you want to achieve?').inputValue(), 'Climb a mountain');
    // The rejected answers have to be in the device's storage before the page closes. Closing
    // without the unload handlers gives the app no chance to save them at the last moment, as with
    // a kill.
    await untilStored(page);
    await page.close({ runBeforeUnload: false });

    // This change happens while the app is closed, and the one to the injuries after the form was
    // opened again. The user touches neither field, so saving has to keep both.
    answers().medication = 'Aspirin';
    const second = await context.newPage();
    await second.goto(sandbox.url);
    await open(second);
    await until(async () => (await second.getByLabel('Days per week').inputValue()) === '3');
    answers().injuries = 'Left knee';
    await press(second, 'Save');
    await shows(second, 'ANSWERS');
    await shows(second, 'Climb a mountain');
    const elsewhere = { doctor: 'Dr Reed', medication: 'Aspirin', injuries: 'Left knee' };
    // The number typed as text is stored as the number 3.
    assert.deepEqual(answers(), { ...elsewhere, goal: 'Climb a mountain', daysPerWeek: 3 });

    // If another user has changed the answers, the user sees them before replacing any.
    await second.getByRole('button', { name: 'More', exact: true }).last().click();
    await press(second, 'Edit answers');
    await second.getByLabel('Medication').fill('Aspirin, ibuprofen');
    await second.getByLabel('Injuries').fill('Both knees');
    // Now the changes hit the two fields that the user is editing. Saving must not replace them
    // silently, so the dialog quotes both.
    answers().injuries = 'Knee operated: no squats';
    answers().medication = 'Beta blockers: keep the pulse below 120';
    await press(second, 'Save');
    const told = second.getByRole('alertdialog');
    await told.getByText(/“Knee operated: no squats”/).waitFor();
    await told.getByText(/“Beta blockers: keep the pulse below 120”/).waitFor();
    await press(second, 'OK');
    // The dialog has changed neither side: the form keeps the user's text, and the server keeps
    // the other user's.
    await until(async () => (await second.getByLabel('Medication').inputValue()) === 'Aspirin, ibuprofen');
    assert.match(String(answers().medication), /^Beta blockers/);
    // The user has now seen the other answers, so saving again replaces them.
    await press(second, 'Save');
    await until(() => answers().medication === 'Aspirin, ibuprofen');
    assert.equal(answers().injuries, 'Both knees');

    // The button in another tab also asks about unsaved answers.
    await second.getByRole('button', { name: 'More', exact: true }).filter({ visible: true }).last().click();
    await press(second, 'Edit answers');
    await second.getByLabel('Medication').fill('None');
    await putKeyboardAway(second);
    // Switching tabs inside the profile leaves the form open with an unsaved answer. Leaving the
    // profile from there has to ask first, by the system's way back on Android and by the button
    // elsewhere.
    await second.getByTestId('test:id/nav_routes_profile_summary').last().click();
    await shows(second, 'BADGE BOARD');
    if (isAndroid) await second.goBack();
    else await second.getByRole('button', { name: 'Close', exact: true }).filter({ visible: true }).last().click();
    await second.getByRole('alertdialog').waitFor();
  }),
);
