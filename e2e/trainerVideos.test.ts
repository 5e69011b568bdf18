import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { closeBrowser, type Journey, journey, until } from './journey';

after(closeBrowser);

const STORAGE = 'storage';
const text = (page: Page, wanted: string) => page.getByText(wanted, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, wanted: string) => text(page, wanted).click();
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
const shoot = async (page: Page, name: string) => {
  if (process.env.SHOTS) await page.screenshot({ path: `${process.env.SHOTS}/${name}.png` });
};

const isLive = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('video')].some((video) => video.srcObject && video.currentTime > 0),
  );
const record = async (page: Page) => {
  await until(() => isLive(page), 'the camera is on');
  await button(page, 'Record').click();
  await page.waitForTimeout(1200);
  await button(page, 'Stop').click();
  await press(page, 'Use Video');
};
const plays = async (page: Page) => {
  await button(page, 'Play').click();
  await until(
    () => page.evaluate(() => [...document.querySelectorAll('video')].some(({ currentTime }) => currentTime > 0.2)),
    'the video plays',
  );
};
const openMore = async ({ page, open }: Journey, account: string) => {
  await open(account);
  await page.getByRole('tab', { name: 'More' }).click();
};

test("a business's welcome video fails to upload, is recorded again, processed, played and removed", () =>
  journey(async (trip) => {
    const { page, sandbox } = trip;
    const { business, faults, requests } = sandbox;
    const sent = () => requests.filter(({ path, status }) => path === STORAGE && status === 200).length;
    const finished = () => requests.filter(({ path }) => path === 'file/finishVideoUpload').length;
    await openMore(trip, 'owner');
    await press(page, 'Welcome video');
    await text(page, 'Welcome your clients').waitFor();
    await shoot(page, 'welcome-start');
    faults.refuse = { [STORAGE]: { status: 403 } };
    await press(page, 'ADD VIDEO');
    await press(page, 'Take a video');
    await record(page);
    await text(page, 'Video upload failed').waitFor();
    await shoot(page, 'welcome-failed');
    assert.equal(finished(), 0, 'the server isn’t told that a refused video has arrived');

    // The list of uploads shows the failed video too.
    await button(page, 'Back').click();
    await press(page, 'Uploads');
    await text(page, 'Failed to upload. Retry?').waitFor();
    await shoot(page, 'uploads');
    await button(page, 'Back').click();
    await press(page, 'Welcome video');

    faults.refuse = {};
    faults.delay = { [STORAGE]: 1500 };
    business.videoProcessing = 1500;
    await button(page, 'More').click();
    await press(page, 'Replace video');
    await press(page, 'ADD VIDEO');
    await press(page, 'Take a video');
    await record(page);
    await text(page, 'Uploading your video').waitFor();
    await text(page, 'Processing your video').waitFor();
    await button(page, 'Play').waitFor();
    assert.equal(sent(), 1, 'the failed one isn’t sent after it');
    assert.equal(await page.evaluate(() => quillmoorStore.getState().uploader.queue.length), 0);
    await shoot(page, 'welcome-ready');
    await plays(page);

    await button(page, 'More').click();
    await press(page, 'Remove video');
    await page.getByRole('alertdialog').getByText('Delete', { exact: true }).click();
    await text(page, 'Welcome your clients').waitFor();
    assert.equal(business.groups[10].welcomeVideo, null);
  }));

test("a trainer's new profile video becomes ready although the push about it is lost", () =>
  journey(async (trip) => {
    const { page, sandbox } = trip;
    const { business } = sandbox;
    await openMore(trip, 'trainer');
    await press(page, 'My profile');
    await press(page, 'Profile video');
    await text(page, 'Why train with me?').waitFor();
    await shoot(page, 'profile-start');
    business.videoProcessing = 2500;
    await press(page, 'START RECORDING');
    await record(page);
    await text(page, 'Processing your video').waitFor();
    business.devices.clear();
    await plays(page);
    await shoot(page, 'profile-ready');
    assert.equal(business.profiles[people.trainer.profile.id].coverVideo?.status, 'ready');
  }));
