import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import { setVideoRoomState } from '@/feature/community/videoCall/actions';
import { RoomState } from '@/feature/community/videoCall/types';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { openNotificationAppointment } from '@/feature/schedule/appointments/actions';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import { logoutUser } from '@/feature/signIn/login/actions';
import { beyondStandIn, closeBrowser, type Journey, journey, send, skipHints, until, untilHome } from './journey';
import { leaveUntouched, watchScreen } from './untouched';

after(closeBrowser);

const CALL = 999_001;
const MINUTE = 60_000;

type Known = { tracks: MediaStreamTrack[]; sounds: Set<HTMLAudioElement> };
declare global {
  var callMedia: Known;
}

/** Collects the tracks of the camera and the microphone, and all sounds that the page plays. */
const watchMedia = (page: Page) =>
  page.addInitScript(() => {
    const known: Known = { tracks: [], sounds: new Set() };
    globalThis.callMedia = known;
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      known.tracks.push(...stream.getTracks());
      return stream;
    };
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function (this: HTMLAudioElement) {
      if (this instanceof HTMLAudioElement) known.sounds.add(this);
      return play.call(this);
    };
  });

/** Returns the number of active tracks of the camera and the microphone. */
const countOpen = (page: Page) =>
  page.evaluate(() => callMedia.tracks.filter(({ readyState }) => readyState === 'live').length);

/** True if the other user's video is playing. Only their video comes over a connection and has no device. */
const sees = (page: Page) =>
  page.evaluate(async () => {
    const video = [...document.querySelectorAll('video')].find(
      ({ srcObject }) =>
        srcObject instanceof MediaStream && srcObject.getTracks().some((track) => !callMedia.tracks.includes(track)),
    );
    const before = video?.getVideoPlaybackQuality().totalVideoFrames ?? 0;
    await new Promise((resolve) => setTimeout(resolve, 400));
    return before > 0 && Number(video?.getVideoPlaybackQuality().totalVideoFrames) > before;
  });

/**
 * True if the other user's microphone can be heard. Listens for a second and a half, because the browser's simulated microphone
 * beeps once a second.
 */
const hears = (page: Page) =>
  page.evaluate(async () => {
    const sound = [...callMedia.sounds].find(({ srcObject, paused }) => srcObject && !paused);
    if (!sound) return false;
    const context = new AudioContext();
    const analyser = context.createAnalyser();
    context.createMediaStreamSource(sound.srcObject as MediaStream).connect(analyser);
    const samples = new Float32Array(analyser.fftSize);
    let loudest = 0;
    for (const end = Date.now() + 1500; Date.now() < end; await new Promise((resolve) => setTimeout(resolve, 20))) {
      analyser.getFloatTimeDomainData(samples);
      loudest = Math.max(loudest, ...samples.map(Math.abs));
    }
    await context.close();
    return loudest > 0.01;
  });

type Event = { event: string; properties: Record<string, unknown> };
const usageOf = (page: Page, name: string) =>
  page.evaluate(
    (start) =>
      (globalThis as unknown as { quillmoorUsage: Event[] }).quillmoorUsage
        .filter(({ event }) => event.startsWith(start))
        .map(({ properties }) => properties),
    name,
  );
const countEnds = async (page: Page) => (await usageOf(page, 'Video call end')).length;

const book = ({ sandbox: { business } }: Journey) => {
  const { id: userID, firstName, lastName } = people.fullClient.profile;
  const known = business.appointments.find(
    (one) => one.actionInfo?.isVideoCall && one.userID === people.trainer.profile.id,
  );
  assert.ok(known);
  business.appointments.push({
    ...known,
    id: CALL,
    startDate: convertToUtc(Date.now() - 2 * MINUTE),
    endDate: convertToUtc(Date.now() + 28 * MINUTE),
    attendents: [{ userID, firstName, lastName }],
  });
};

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();
const openLobby = async (page: Page) => {
  await page.getByRole('tab').first().waitFor();
  await send(page, openNotificationAppointment(CALL));
  await button(page, /^join video call$/i).click();
  await page.getByText('Video check-in', { exact: true }).last().waitFor();
};
const showControls = (page: Page) => page.getByLabel('Show call controls').click();

beyondStandIn('a trainer and a client meet in a call, reconnect when it is cut off, and leave nothing running', () =>
  journey(async (phones) => {
    const { page: trainer, open, join, sandbox, errors } = phones;
    book(phones);
    await watchMedia(trainer);
    await open('trainer');
    const client = await join('fullClient');
    await watchMedia(client);
    await client.reload();

    // The client waits in the lobby until the trainer has joined.
    await openLobby(client);
    await client.getByText(/once your trainer joins/).waitFor();
    assert.equal(await button(client, /^join video call$/i).isVisible(), false);
    await openLobby(trainer);
    await button(trainer, /^join video call$/i).click();
    await trainer.getByText('Waiting for Clara H. to join').waitFor();
    await button(client, /^join video call$/i).click();
    for (const page of [trainer, client]) {
      await until(() => sees(page), 'the other one is seen');
      await until(() => hears(page), 'the other one is heard');
    }

    // Changes of the camera and the microphone are visible to the other user.
    await showControls(trainer);
    await trainer.getByLabel('Switch camera').click();
    await trainer.getByLabel('Mute microphone').click();
    await client.getByLabel('Muted').waitFor();
    await until(async () => !(await hears(client)), 'a muted trainer is silent');
    await until(() => sees(client), 'the other camera is seen');
    await button(trainer, 'MUTE ALL').click();
    await trainer.getByLabel('Muted').waitFor();
    await showControls(client);
    await client.getByLabel('Unmute microphone').click();
    await trainer.getByLabel('Muted').waitFor({ state: 'detached' });
    await client.getByLabel('Turn camera off').click();
    await until(async () => (await countOpen(client)) === 1, 'a camera that is off is closed');
    assert.ok(await client.getByLabel('Switch camera').isDisabled());
    await client.getByLabel('Turn camera on').click();
    await until(() => sees(trainer), 'the client’s camera is back');

    sandbox.business.videoRooms.cut(people.fullClient.profile.id);
    await client.getByText('Connection Error').waitFor();
    assert.equal(await countOpen(client), 0);
    assert.equal(await countEnds(client), 1);
    await button(client, 'REJOIN').click();
    await until(() => sees(client), 'the client is back');
    await until(() => sees(trainer), 'the client is seen again');

    // Hanging up, the back button and a sign-out each end the call exactly once.
    await trainer.getByLabel('Hang up').click();
    await trainer.getByText('You left the video call').waitFor();
    assert.deepEqual([await countOpen(trainer), await countEnds(trainer)], [0, 1]);
    await client.getByText('The trainer has left the call').waitFor();
    await button(trainer, 'REJOIN').click();
    await until(() => sees(trainer), 'the trainer is back');
    await showControls(trainer);
    await trainer.getByLabel('Hang up').click();
    await trainer.getByLabel('2 of 5 stars').click();
    await trainer.getByLabel(/describe your experience/).fill('The sound came late');
    await button(trainer, 'SUBMIT').click();
    await trainer.getByText('Thanks for the review!').waitFor();
    const [rating] = await usageOf(trainer, 'Video call rate');
    assert.equal(rating.roomName, `appointment-${CALL}`);
    assert.deepEqual([rating.rating, rating.appointmentID, rating.feedback], [2, CALL, 'The sound came late']);

    await trainer.getByLabel('Close').last().click();
    // The lobby can be left if the response doesn't arrive.
    sandbox.faults.delay = { [appointmentPaths.getVideoCallToken]: 60_000 };
    await button(trainer, /^join video call$/i).click();
    await trainer.getByText('Loading...').last().waitFor();
    await trainer.getByLabel('Close').last().click();
    await trainer.getByText('Loading...').last().waitFor({ state: 'detached' });
    sandbox.faults.delay = 0;
    // A second press within a second would count as a double tap.
    await trainer.waitForTimeout(1000);
    await button(trainer, /^join video call$/i).click();
    await trainer.getByLabel('Mute microphone').waitFor();
    await button(trainer, /^join video call$/i).click();
    await until(() => sees(trainer), 'the trainer is in the room once more');
    await trainer.goBack();
    await until(async () => (await countOpen(trainer)) === 0, 'the back button turns the camera off');
    assert.equal(await countEnds(trainer), 3);

    await send(client, logoutUser());
    await until(async () => (await countOpen(client)) === 0, 'the sign-out turns the camera off');
    assert.equal(await countEnds(client), 2);
    assert.deepEqual(errors, []);
  }),
);

test('the screen stays on while a client waits for the trainer, and can turn off after the call', () =>
  journey(async (phones) => {
    const { page, open, sandbox } = phones;
    book(phones);
    await watchScreen(page);
    await open('fullClient');
    await untilHome(page);
    const CLARA = people.fullClient.profile.id;
    await until(() => [...sandbox.business.devices.values()].some(({ userID }) => userID === CLARA));
    await skipHints(page, CLARA);
    await openLobby(page);
    await page.getByText(/once your trainer joins/).waitFor();
    assert.equal(await leaveUntouched(page), false);

    const tapNotification = async (body: string) => {
      sandbox.pushes.send([CLARA], { title: 'Tara', body, action: { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR } });
      await page.getByRole('alert').filter({ hasText: body }).getByText('Tara').click();
    };
    await send(page, setVideoRoomState(RoomState.Connected));
    await tapNotification('Your calendar has changed');
    await page.getByText('Please finish your session').waitFor();
    assert.equal(await leaveUntouched(page), false);
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK', exact: true }).click();

    await send(page, setVideoRoomState(RoomState.Disconnected));
    await tapNotification('Your calendar has changed again');
    const calendar = page.getByRole('tab', { name: 'Calendar', exact: true });
    await until(async () => (await calendar.getAttribute('aria-selected')) === 'true' && (await calendar.isVisible()));
    assert.equal(await leaveUntouched(page), true);
  }));

beyondStandIn('joining a second call ends the first one and takes over its camera', () =>
  journey(async (phones) => {
    const { page, open } = phones;
    book(phones);
    const [first] = phones.sandbox.business.appointments.slice(-1);
    phones.sandbox.business.appointments.push({ ...first, id: CALL + 1 });
    await watchMedia(page);
    await open('trainer');
    await openLobby(page);
    await button(page, /^join video call$/i).click();
    await page.getByText('Waiting for Clara H. to join').waitFor();

    await send(page, openNotificationAppointment(CALL + 1));
    await button(page, /^join video call$/i).click();
    await until(async () => (await countEnds(page)) === 1, 'the first call has ended');
    await page.getByText('Video check-in', { exact: true }).last().waitFor();
    await button(page, /^join video call$/i).click();
    await page.getByText('Waiting for Clara H. to join').waitFor();
    const joined = await usageOf(page, 'Video call join');
    assert.deepEqual(
      joined.map(({ appointmentID }) => appointmentID),
      [CALL, CALL + 1],
    );
    assert.equal(await countOpen(page), 2);
  }),
);
