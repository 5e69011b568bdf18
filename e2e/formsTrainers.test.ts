// About: programs, workoutBuilder, exerciseLibrary, appointments, clients, memberRole, myProfile, trainerNotes, userTags

import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { navigateTo, resetTo } from '@/common/navigation/actions';
import { EditPlanMode } from '@/common/programs/types';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { setClientContext } from '@/feature/people/clients/actions/session';
import { openCustomGoal } from '@/feature/progress/goals/actions';
import { openGiftSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { openProductShareScreen } from '@/feature/purchases/storeProducts/actions';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { openEditExercise } from '@/feature/training/exerciseLibrary/actions';
import { openEditTags } from '@/feature/training/exerciseLibrary/edit/actions';
import { addRest, workoutBuilderAddWOD, workoutBuilderAddWorkoutDef } from '@/feature/training/workoutBuilder/actions';
import { findExercise } from '../sandbox/seed/exercises';
import { closeBrowser, type Journey, journey, send, skipHints, until, untilHome, untilStored } from './journey';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLARA = people.fullClient.profile.id;
const PHASE = 601;
const TYPED = 'Half a thought';

const inFront = (found: Locator) => found.filter({ visible: true }).last();
const label = (page: Page, name: string | RegExp) => inFront(page.getByLabel(name, { exact: true }));
const text = (page: Page, words: string | RegExp) => inFront(page.getByText(words, { exact: true }));

type Form = {
  open: (it: Journey) => Promise<unknown>;
  fill: (page: Page) => Promise<unknown>;
  isFilled: (page: Page) => Promise<boolean>;
};
const typeInto = (find: (page: Page) => Locator) => ({
  fill: (page: Page) => find(page).fill(TYPED),
  isFilled: async (page: Page) => (await find(page).isVisible()) && (await find(page).inputValue()) === TYPED,
});
const field = (name: string | RegExp) => typeInto((page) => label(page, name));
const note = (placeholder: string) => typeInto((page) => page.getByPlaceholder(placeholder));
const choice = (role: 'checkbox' | 'radio', name: string) => {
  const find = (page: Page) => inFront(page.getByRole(role, { name }));
  return {
    fill: (page: Page) => find(page).click(),
    isFilled: async (page: Page) => (await find(page).isVisible()) && (await find(page).isChecked()),
  };
};
const openClass = ({ page }: Journey) => send(page, openAppointment({ date: '2030-05-06', eventCategory: 'class' }));

const areas: Record<string, Record<string, Form>> = {
  'a client': {
    'a new client': { open: ({ page }) => send(page, navigateTo('AddClient')), ...field('First name') },
    profile: {
      open: ({ page }) => send(page, navigateTo('EditProfile', { clientId: CLARA })),
      ...field(/^First name/i),
    },
    type: {
      open: ({ page }) => send(page, navigateTo('ChangeClientRole', { clientId: CLARA })),
      ...choice('radio', 'Offline'),
    },
    tags: { open: ({ page }) => send(page, navigateTo('UserTags', { id: CLARA })), ...choice('checkbox', 'Knee') },
    note: {
      open: async ({ page }) => {
        await send(page, navigateTo('TrainerNotes', { id: CLARA }));
        await label(page, 'Add note').click();
      },
      ...note('Type notes here'),
    },
  },
  'a plan': {
    phase: {
      open: ({ page }) => send(page, navigateTo('editPlan', { planMode: EditPlanMode.Add })),
      ...field('Instructions'),
    },
    'instructions of a workout': {
      open: async ({ page }) => {
        const workout = { type: 'workoutRegular', name: 'Storm', trainingPlanID: PHASE } as const;
        await send(page, workoutBuilderAddWorkoutDef(workout));
        await text(page, 'Add instructions').click();
      },
      ...note('What should the client know before they start?'),
    },
    'instructions of an exercise': {
      open: async ({ page }) => {
        await send(page, navigateTo('AddExercise'));
        await label(page, 'Edit Instructions').click();
      },
      ...note('Describe how to do this exercise'),
    },
    'tags of an exercise': {
      open: async ({ page, sandbox }) => {
        const { id } = findExercise(sandbox.business, 'Air Squat');
        await send(page, openEditExercise({ id }));
        await text(page, 'Air Squat').waitFor();
        await send(page, openEditTags(id));
      },
      fill: async (page) => {
        await text(page, 'Equipment').click();
        await page.getByRole('checkbox', { name: 'Bench', exact: true }).click();
        await label(page, 'Back').click();
      },
      isFilled: (page) => text(page, /\bBench\b/).isVisible(),
    },
    class: { open: openClass, ...field(/^Description$/i) },
    'clients of a class': {
      open: async (it) => {
        await openClass(it);
        await inFront(it.page.getByRole('button', { name: 'Change' })).click();
      },
      fill: (page) => page.getByRole('checkbox', { name: 'Ben Carter' }).click(),
      isFilled: (page) => text(page, 'Ben Carter').isVisible(),
    },
  },
};

for (const [area, forms] of Object.entries(areas)) {
  test(`a trainer's unsaved entries for ${area} are restored after a reload, and a notification asks first`, () =>
    journey(async (it) => {
      const { page, open, sandbox } = it;
      await open('trainer');
      await untilHome(page);
      await until(() => [...sandbox.business.devices.values()].some(({ userID }) => userID === TARA));
      await skipHints(page, TARA);
      for (const [name, { open: begin, fill, isFilled }] of Object.entries(forms)) {
        await begin(it);
        await fill(page);
        await untilStored(page);
        await page.reload();
        await until(() => isFilled(page), `${name} is there after a reload`);

        const action = { action: 'appointment', type: PUSH_ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT };
        sandbox.pushes.send([TARA], { title: 'Northside', body: name, action });
        await page.getByRole('alert').filter({ hasText: name }).getByText('Northside').click();
        await page
          .getByRole('alertdialog')
          .getByRole('button', { name: /^(Cancel|No)$/ })
          .click();
        await until(() => isFilled(page), `${name} is there after the question`);
        await send(page, resetTo('TrainerMain'));
      }
    }));
}

const BEN = people.basicClient.profile.id;
const ofClient = (userID: number) => ({ selectedClients: [{ userID }], initData: { appointmentTypeID: 1 } });
const dayOf = (userID: number) => (userID === CLARA ? '2030-05-06' : '2030-05-07');

/** Each of these forms can be opened for both clients. */
const ofEach: Record<string, Pick<Form, 'fill' | 'isFilled'> & { open: (userID: number) => Action[] }> = {
  offer: {
    open: (userID) => [openProductShareScreen({ from: 'calendar', ...ofClient(userID) })],
    ...field('Message'),
  },
  credits: {
    open: (userID) => [openGiftSessionCredits({ from: 'clientProfile', ...ofClient(userID) })],
    fill: (page) => label(page, 'Number of session credits').fill('7'),
    isFilled: async (page) => (await label(page, 'Number of session credits').inputValue()) === '7',
  },
  goal: {
    open: (userID) => [setClientContext(userID), openCustomGoal(undefined, userID)],
    ...field('Goal'),
  },
  workout: {
    open: (userID) => [workoutBuilderAddWOD('workoutRegular', [dayOf(userID)])],
    fill: (page) => send(page, addRest(25)),
    isFilled: (page) => page.getByText('Rest', { exact: false }).filter({ visible: true }).last().isVisible(),
  },
};

test('unsaved entries for one client are restored after the form was opened for another client', () =>
  journey(async ({ page, open }) => {
    await open('trainer');
    await untilHome(page);
    await skipHints(page, TARA);
    for (const [name, { open: begin, fill, isFilled }] of Object.entries(ofEach)) {
      await send(page, ...begin(CLARA));
      await fill(page);
      await until(() => isFilled(page), `${name} is filled`);
      await send(page, ...begin(CLARA));
      await until(() => isFilled(page), `${name} is there when it is opened once more`);
      await send(page, ...begin(BEN));
      await until(async () => !(await isFilled(page)), `${name} of the next client is empty`);
      await send(page, ...begin(CLARA));
      await until(() => isFilled(page), `${name} is there again`);
      await send(page, resetTo('TrainerMain'));
    }
  }));
