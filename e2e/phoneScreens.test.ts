// About: navigation

import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { guideUpdate } from '@/ui/guide/actions';
import * as guides from '@/ui/guide/types/names';
import { closeBrowser, type Journey, journey, onPhone, send, until } from './journey';
import { openingsFor } from './openings';

after(closeBrowser);

const CLARA = 11;
const accounts = ['fullClient', 'trainer'] as const;
const looks = ['classic', 'redesigned'];
/** There are some three hundred screens. */
const LONGEST = 15 * 60_000;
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

declare global {
  /** Requests that the page waits for. */
  var underWay: number;
}
/** Tells what is under way, and has each animation reach its end with its first frame. */
const hurry = () => {
  const { fetch, requestAnimationFrame } = window;
  Object.assign(window, {
    underWay: 0,
    // Methods, since the page knows nothing of the names that tsx gives to functions.
    fetch(...asked: Parameters<typeof fetch>) {
      underWay += 1;
      return fetch(...asked).finally(() => {
        underWay -= 1;
      });
    },
    requestAnimationFrame(run: FrameRequestCallback) {
      return requestAnimationFrame((time) => run(time + 10_000));
    },
  });
};

/** Does all that within the page, each as soon as nothing is asked and drawn any more. */
const dispatch = (page: Page, ...actions: Action[]) =>
  page.evaluate(async (all) => {
    let drawn = 0;
    const observer = new MutationObserver(() => {
      drawn = performance.now();
    });
    observer.observe(document, { childList: true, characterData: true, subtree: true });
    for (const action of all) {
      quillmoorStore.dispatch(action);
      drawn = performance.now();
      const end = drawn + 2000;
      do await new Promise((resolve) => setTimeout(resolve, 10));
      while ((underWay || performance.now() - drawn < 50) && performance.now() < end);
    }
    observer.disconnect();
    for (const dialog of document.querySelectorAll('dialog')) dialog.remove();
  }, actions);

const isReadable = () =>
  [...document.querySelectorAll('.text, [aria-label], [placeholder]')].some(
    (element) => !element.closest('[inert], [aria-hidden=true]') && element.checkVisibility(),
  );

/** Opens every screen once, and gives what is wrong with each. */
const visit = async (account: (typeof accounts)[number], look: string) => {
  const faults: string[] = [];
  const visitAll = async ({ sandbox, page, open, errors }: Journey) => {
    const openings: Partial<Record<RouteName, object>> = openingsFor(sandbox.business, CLARA);
    const enter = async () => {
      await open(`${account}&look=${look}`);
      // All begin at once.
      await page.getByRole('tab').first().waitFor({ timeout: 90_000 });
      const { id } = people[account].profile;
      await send(page, ...Object.values(guides).map((name) => guideUpdate(id, name)));
    };
    const visitOne = async (name: RouteName) => {
      await dispatch(page, popToTop(), navigateTo(name, { ...openings[name] } as any));
      if (!empty.includes(name)) await until(() => page.evaluate(isReadable), 'something is on the screen', 10_000);
    };
    await page.addInitScript(hurry);
    await enter();
    for (const name of Object.values(RouteNames)) {
      await visitOne(name).catch(({ message }) => errors.push(message));
      // The sandbox doesn't know all that the openings name.
      const wrong = errors.splice(0).filter((error) => !error.startsWith('Failed to load resource'));
      if (!wrong.length) continue;
      faults.push(`${name}: ${wrong.join('\n')}`);
      // An error may have ended the app.
      await enter();
    }
  };
  await journey(visitAll, { longest: LONGEST }).catch(({ message }) => faults.push(message));
  return faults.map((fault) => `${account}, ${look}: ${fault}`);
};

onPhone('every screen opens, for clients and trainers, in both looks', async () => {
  const all = await Promise.all(accounts.flatMap((account) => looks.map((look) => visit(account, look))));
  assert.equal(all.flat().join('\n'), '');
});
