import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { Resvg } from '@resvg/resvg-js';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { filePaths } from '@/core/files/paths';
import { USER_ATTACHMENT } from '@/feature/people/attachments/types';
import { openProfile } from '@/feature/people/profile/actions';
import {
  closeBrowser,
  inBrowser,
  type Journey,
  journey,
  mainWay,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const BEN = people.basicClient.profile.id;
const UPLOAD = filePaths.upload.slice(1);
const GET_URL = filePaths.getUrl.slice(1);

const send = (page: Page, ...all: object[]) =>
  page.evaluate((sent) => {
    for (const action of sent) globalThis.quillmoorStore.dispatch(action as any);
  }, all);
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const shows = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
const filesOf = ({ sandbox: { business } }: Journey, userID: number) =>
  business.files.filter((file) => file?.data.attachType === USER_ATTACHMENT && file.data.attachTo === userID);
const namesOf = (it: Journey, userID: number) => filesOf(it, userID).map((file) => file?.data.filename);

const openFiles = async (page: Page, userID = CLARA) => {
  await send(page, openProfile(userID));
  await page.getByTestId('test:id/nav_routes_profile_attachments').last().click();
  await shows(page, 'Health questionnaire.pdf');
};
const enter = async ({ page, open }: Journey) => {
  await open('trainer');
  await untilHome(page);
};
const add = async (page: Page, source: string) => {
  await page.getByLabel('Add', { exact: true }).last().click();
  await press(page, source);
};
const pick = async (page: Page, source: string, file: { name: string; mimeType: string; buffer: Buffer }) => {
  const chooser = page.waitForEvent('filechooser');
  await add(page, source);
  await (await chooser).setFiles(file);
};
const name = async (page: Page, text: string) => {
  await page.getByRole('alertdialog').locator('input').fill(text);
  await press(page, 'Save');
};

test('a photo is taken or chosen, named and uploaded, and its row stays after the upload', () =>
  journey(async (it) => {
    const { page, context, sandbox, errors } = it;
    await context.grantPermissions(['camera']);
    await enter(it);
    await openFiles(page);
    await add(page, 'Camera');
    await page.locator('video').evaluate(async (video: HTMLVideoElement) => {
      while (video.readyState < video.HAVE_ENOUGH_DATA) await new Promise((resolve) => setTimeout(resolve, 50));
    });
    await page.getByLabel('Take photo', { exact: true }).click();
    await shows(page, 'Use');
    await untilStored(page);
    await page.reload();
    await shows(page, 'Use');
    await page.goBack();
    await press(page, 'Cancel');
    await press(page, 'Use');
    sandbox.faults.delay = { [UPLOAD]: 1500 };
    await name(page, 'Posture');
    await shows(page, 'Uploading...');
    // From now on the list can't be loaded, but it still contains the new file.
    sandbox.faults.refuse = { 'file/getList': { status: 500 } };
    await until(() => namesOf(it, CLARA).includes('Posture.jpeg'));
    await until(async () => !(await page.getByText('Uploading...').count()));
    assert.equal(await page.getByText('Posture.jpeg').count(), 1);
    assert.equal(filesOf(it, CLARA).at(-1)?.data.fileType, 'image/jpeg');
    sandbox.faults.refuse = {};

    const picture = new Resvg('<svg xmlns="http://www.w3.org/2000/svg" width="90" height="120"/>').render().asPng();
    await pick(page, 'Gallery', { name: 'me.png', mimeType: 'image/png', buffer: Buffer.from(picture) });
    await press(page, 'Use');
    await name(page, 'Chosen');
    await shows(page, 'Chosen.jpeg');
    await until(() => namesOf(it, CLARA).includes('Chosen.jpeg'));
    assert.deepEqual(
      errors.filter((error) => !error.includes('500')),
      [],
    );
  }));

mainWay("a document whose upload was interrupted by a kill stays in its client's list until it is uploaded again", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await enter(it);
    await openFiles(page);
    const buffer = Buffer.from('%PDF-1.4');
    await pick(page, 'File', { name: 'Film.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(10_000_001) });
    await shows(page, 'This file is too large');
    await press(page, 'OK');

    // The upload has succeeded, but the response was lost, and the check for the file failed too.
    sandbox.faults.lose = { [UPLOAD]: 1 };
    sandbox.faults.refuse = { 'file/getList': { status: 503, times: 1 } };
    await pick(page, 'File', { name: 'Knee.pdf', mimeType: 'application/pdf', buffer });
    await press(page, 'Failed to send. Tap to retry');
    await until(async () => !(await page.getByText('Failed to send. Tap to retry').count()));
    await until(async () => !(await page.getByText('Uploading...').count()));
    assert.equal(namesOf(it, CLARA).filter((name) => name === 'Knee.pdf').length, 1);
    assert.equal(await page.getByText('Knee.pdf').count(), 1);

    sandbox.faults.delay = { [UPLOAD]: 4000 };
    sandbox.faults.refuse = { [UPLOAD]: { status: 500, times: 1 } };
    await pick(page, 'File', { name: 'Blood test.pdf', mimeType: 'application/pdf', buffer });
    await shows(page, 'Uploading...');
    await untilStored(page);
    await page.close({ runBeforeUnload: false });

    const second = await context.newPage();
    await second.goto(sandbox.url);
    await untilHome(second);
    await openFiles(second, BEN);
    assert.equal(await second.getByText('Blood test.pdf').count(), 0);
    await openFiles(second);
    await press(second, 'Failed to send. Tap to retry');
    await shows(second, 'Uploading...');
    await until(() => namesOf(it, CLARA).includes('Blood test.pdf'));
    await until(async () => !(await second.getByText('Uploading...').count()));

    await second.getByLabel('More options, Blood test.pdf').click();
    await press(second, 'Delete');
    await second.getByRole('alertdialog').getByText('Delete', { exact: true }).click();
    await until(() => !namesOf(it, CLARA).includes('Blood test.pdf'));
    await until(async () => !(await second.getByText('Blood test.pdf').count()));
  }),
);

test('a file appears once if both the response to its upload and the check for it are lost', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await openFiles(page);
    for (const [name, failures] of [
      ['Scan.pdf', 0],
      ['Letter.pdf', 1],
    ] as const) {
      await untilQuiet(it);
      sandbox.faults.lose = { [UPLOAD]: 1 };
      sandbox.faults.refuse = { 'file/getList': { status: 503, times: failures } };
      await pick(page, 'File', { name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
      if (failures) await press(page, 'Failed to send. Tap to retry');
      await page.getByLabel(`More options, ${name}`).waitFor();
      assert.equal(namesOf(it, CLARA).filter((one) => one === name).length, 1);
    }
  }));

inBrowser(
  'a file from another user never runs as part of the app: dangerous types are downloaded, others are shown',
  () =>
    journey(async (it) => {
      const { page, context, sandbox } = it;
      const [file] = filesOf(it, CLARA);
      assert.ok(file);
      const steal = 'localStorage.stolen = document.URL';
      const html = `<!doctype html><p>Leg day</p><script>${steal}</script>`;
      const svg = `<svg xmlns="http://www.w3.org/2000/svg"><script>${steal}</script></svg>`;
      const add = (filename: string, type: string, content = html) =>
        sandbox.business.files.push({
          ...file,
          type,
          content: Buffer.from(content),
          data: { ...file.data, filename, fileType: type },
        });
      const saved = ['Your plan.html', 'Your plan.svg', 'Your plan'];
      add(saved[0], 'text/html');
      add(saved[1], 'image/svg+xml', svg);
      add(saved[2], 'text/html');
      // The sender can choose any file name.
      const shown = ['Notes.txt', 'Picture.PNG'];
      for (const name of shown) add(name, 'text/html');

      await enter(it);
      await openFiles(page);
      const downloads: string[] = [];
      page.on('download', (download) => downloads.push(download.suggestedFilename()));
      const before = context.pages().length;
      for (const [index, name] of saved.entries()) {
        await press(page, name);
        await until(() => downloads.length + context.pages().length - before > index, `${name} is there`);
      }
      const stolen = () => page.evaluate(() => localStorage.stolen);
      assert.deepEqual([await stolen(), downloads], [undefined, saved]);
      for (const name of shown) {
        const [opened] = await Promise.all([context.waitForEvent('page'), press(page, name)]);
        await opened.waitForLoadState();
        assert.equal(await opened.evaluate(() => globalThis.opener), null);
        await opened.close();
      }
      assert.equal(await stolen(), undefined);
    }),
);

test("a file opens with its plain name even if the name contains a folder, and only while the client's files are open", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const file = filesOf(it, CLARA)[0];
    assert.ok(file);
    file.data.filename = '../../../documents/user\u0000.pdf';
    await enter(it);
    await send(page, openProfile(CLARA));
    await page.getByTestId('test:id/nav_routes_profile_attachments').click();
    const opened = context.waitForEvent('page');
    await page.getByText(file.data.filename.slice(0, 20)).click();
    await opened;
    const paths = await page.evaluate(async () => {
      const kept = await (await caches.open('quillmoor.files')).keys();
      return kept.map(({ url }) => decodeURIComponent(new URL(url).pathname));
    });
    assert.deepEqual(
      paths.filter((path) => path.includes('user_')),
      [`/files//cache/attachments/${sandbox.business.files.indexOf(file) + 1}/user_.pdf`],
    );

    // If there is no response, the copy on the device opens.
    sandbox.faults.down = true;
    const openedAgain = context.waitForEvent('page');
    await page.getByText(file.data.filename.slice(0, 20)).click();
    await openedAgain;
    sandbox.faults.down = false;

    const before = context.pages().length;
    sandbox.faults.delay = { [GET_URL]: 1500 };
    await press(page, 'Physio report, left ankle.pdf');
    await send(page, openProfile(BEN));
    await page.waitForTimeout(3000);
    assert.equal(context.pages().length, before);
  }));
