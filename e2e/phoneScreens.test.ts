// About: navigation

import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { closeBrowser, isAndroid, type Journey, journey, onPhone, skipHints, until, untilHome } from './journey';
import { openingsFor } from './openings';

after(closeBrowser);

const CLARA = 11;
/** Each platform tests each account in one look, and the other platform tests the other look. */
const looks = { fullClient: isAndroid ? 'redesigned' : 'classic', trainer: isAndroid ? 'classic' : 'redesigned' };
type Account = keyof typeof looks;
/** There are about 300 screens. */
const LONGEST = 15 * 60_000;
/** These screens show the selection of the previous screen, and are empty without it. */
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
/** On these screens, a press on a search result closes the keyboard. So the keyboard may hide their buttons. */
const searched: RouteName[] = ['ProspectFindClub', 'ProspectFindClubReImagine'];

declare global {
  /** The number of pending requests of the page. */
  var underWay: number;
  /** Returns the visible elements for a selector, including those that can be scrolled into view. */
  var inFront: (kind: string) => HTMLElement[];
}
const watchPage = () => {
  window.inFront = (kind) =>
    [...document.querySelectorAll<HTMLElement>(kind)].filter(
      (one) => !one.closest('[inert], [aria-hidden=true]') && one.checkVisibility(),
    );
  window.underWay = 0;
  const { prototype } = XMLHttpRequest;
  const { send } = prototype;
  prototype.send = function (...body) {
    underWay += 1;
    this.addEventListener('loadend', () => {
      underWay -= 1;
    });
    send.apply(this, body);
  };
};

/** Dispatches the actions one after the other. Waits after each until there are no requests and no changes of the page. */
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
    for (; document.querySelector('dialog'); await new Promise((resolve) => setTimeout(resolve, 50))) {
      for (const dialog of document.querySelectorAll('dialog')) {
        const refuse = [...dialog.querySelectorAll('button')].find(({ textContent }) => textContent === 'Don’t allow');
        // While such a dialog is open, the app is in the background and shows no alerts of its own.
        if (refuse) refuse.click();
        else dialog.remove();
      }
    }
  }, actions);

const isReadable = () => inFront('.text, [aria-label], [placeholder]').length > 0;

/** A row with fewer cells may be a column on purpose. */
const FEWEST = 5;
/** Returns texts that don't fit into their element, and rows whose last cell has wrapped, such as the Sunday of a week. */
const findCrowded = (fewest: number) => {
  const isCramped = (text: Element) => {
    // Spaces at the end of a text don't count.
    const slack = Number.parseFloat(getComputedStyle(text).fontSize) / 2;
    return text.scrollWidth > text.clientWidth + slack || text.scrollHeight > text.clientHeight + slack;
  };
  const isBroken = ({ clientWidth, children }: Element) => {
    const cells = [...children].map((cell) => cell.getBoundingClientRect());
    const fit = Math.round(clientWidth / cells[0]?.width);
    // Phones round the width of each cell to whole pixels.
    const isEven = cells.every(({ width }) => Math.abs(width - clientWidth / fit) < 1);
    return fit >= fewest && cells.length >= fit && isEven && new Set(cells.map(({ x }) => Math.round(x))).size < fit;
  };
  return [
    ...inFront('.text:not(.cut)')
      .filter(isCramped)
      .map((text) => `"${text.textContent}" has no room`),
    ...inFront('.v')
      .filter(isBroken)
      .map((row) => `"${row.textContent}" breaks its row`),
  ];
};

/** Matches the titles of buttons that submit a form or continue. */
const SENDS = /^(add|apply|continue|create|done|log|next|post|save|send|sign in|submit|update)$/i;
/** Opens the keyboard, and returns the elements that it hides: the focused field, or a button that was visible before. */
const findHidden = async (sends: RegExp) => {
  const rest = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
  const until = async (isSo: () => unknown, longest = 2000) => {
    for (let tries = longest / 50; tries && !isSo(); tries -= 1) await rest(50);
  };
  const isUp = () => document.querySelector('phone-keyboard')?.clientHeight;
  const isInSight = (one: HTMLElement) => {
    const { left, top, width, height } = one.getBoundingClientRect();
    // For a high field, its first line must be visible.
    return one.contains(document.elementFromPoint(left + width / 2, top + Math.min(height / 2, 12)));
  };
  const nameOf = (one: HTMLElement) => one.ariaLabel ?? (one.textContent || one.getAttribute('placeholder') || '');
  // Some screens open with the keyboard. So close it first.
  (document.activeElement as HTMLElement).blur();
  await until(() => !isUp());
  const field = inFront(':is([type=text], [type=password], textarea):not([readonly])').filter(isInSight).at(-1);
  if (!field) return [];
  const buttons = inFront('[role=button], [aria-label]').filter((one) => sends.test(nameOf(one)) && isInSight(one));
  const findAll = () => [field, ...buttons].filter((one) => one.isConnected && !isInSight(one));
  field.focus({ preventScroll: true });
  await until(isUp, 10_000);
  if (!isUp()) return [`"${nameOf(field)}" has no keyboard`];
  // Wait until the screen has adapted to the keyboard.
  await rest(250);
  await until(() => !findAll().length);
  const hidden = findAll().map((one) => `"${nameOf(one)}" is out of reach while the keyboard is up`);
  field.blur();
  return hidden;
};

/** Opens every screen once, and returns the errors of each. */
const visit = async (account: Account) => {
  const look = looks[account];
  const faults: string[] = [];
  const visitAll = async ({ sandbox, page, open, errors }: Journey) => {
    const openings: Partial<Record<RouteName, object>> = openingsFor(sandbox.business, CLARA);
    const enter = async () => {
      await open(`${account}&look=${look}`);
      // The timeout is long, because all tests start at the same time.
      await untilHome(page, 90_000);
      const { id } = people[account].profile;
      await skipHints(page, id);
    };
    const visitOne = async (name: RouteName) => {
      await dispatch(page, popToTop(), navigateTo(name, { ...openings[name] } as any));
      if (!empty.includes(name)) await until(() => page.evaluate(isReadable), 'something is on the screen', 10_000);
      const crowded = await page.evaluate(findCrowded, FEWEST);
      const hidden = searched.includes(name) ? [] : await page.evaluate(findHidden, SENDS);
      faults.push(...[...crowded, ...hidden].map((fault) => `${name}: ${fault}`));
    };
    await page.addInitScript(watchPage);
    await enter();
    for (const name of Object.values(RouteNames)) {
      await visitOne(name).catch(({ message }) => errors.push(message));
      // The sandbox doesn't have all records that the params name, so failed requests are ignored.
      const wrong = errors.splice(0).filter((error) => !error.startsWith('Failed to load resource'));
      if (!wrong.length) continue;
      faults.push(`${name}: ${wrong.join('\n')}`);
      // Start again, because an error may have stopped the app.
      await enter();
    }
  };
  await journey(visitAll, { longest: LONGEST }).catch(({ message }) => faults.push(message));
  return faults.map((fault) => `${account}, ${look}: ${fault}`);
};

onPhone('every screen opens for a client and a trainer, and its content fits', async () => {
  const all = await Promise.all([visit('fullClient'), visit('trainer')]);
  assert.ok(!all.flat().length, all.flat().join('\n'));
});
