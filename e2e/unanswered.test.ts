import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { userPaths } from '@/common/user/paths';
import { closeBrowser, journey, kill, until, untilStored } from './journey';

after(closeBrowser);

test('what was sent from a form is there once, when the app was killed before the answer and the form comes back', () =>
  journey(async ({ page, context, open, sandbox }) => {
    const { business, faults, requests } = sandbox;
    await open('trainer');
    await page.getByRole('tab', { name: 'Clients' }).click();
    await page.getByPlaceholder('Search').waitFor();
    await page.getByLabel('Add', { exact: true }).last().click();
    await page.getByText('ADD NEW CLIENT', { exact: true }).last().click();
    await page.getByLabel('First name', { exact: true }).fill('Ilse');
    await page.getByLabel('Last name', { exact: true }).fill('Maren');
    await page.getByLabel('Email', { exact: true }).fill('ilse@mail.example.com');
    await untilStored(page);
    faults.delay = { [userPaths.add]: 3000 };
    await page.getByText('Save', { exact: true }).last().click();
    await page.waitForTimeout(500);

    const next = await kill(page, context);
    const count = () => Object.values(business.profiles).filter(({ firstName }) => firstName === 'Ilse').length;
    await until(() => count() === 1, 'the server has the client');
    faults.delay = 0;
    requests.length = 0;
    await next.goto(sandbox.url);
    await until(async () => (await next.getByLabel('First name', { exact: true }).inputValue()) === 'Ilse');
    await next.getByText('Save', { exact: true }).last().click();
    await next.getByLabel('First name', { exact: true }).waitFor({ state: 'detached' });
    assert.equal(count(), 1);
    assert.ok(!requests.some(({ path }) => path === userPaths.add));
  }));
