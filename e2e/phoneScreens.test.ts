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
/** Each phone shows either of them in one look, and the other phone in the other. */
const looks = { fullClient: isAndroid ? 'redesigned' : 'classic', trainer: isAndroid ? 'classic' : 'redesigned' };
type Account = keyof typeof looks;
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
/** Whoever presses one of the clubs that were found puts the keyboard away, and goes on. */
const searched: RouteName[] = ['ProspectFindClub', 'ProspectFindClubReImagine'];

declare global {
  /** Requests that the page waits for. */
  var underWay: number;
  /** What a person sees of a kind, or would after scrolling. */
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
    for (; document.querySelector('dialog'); await new Promise((resolve) => setTimeout(resolve, 50))) {
      for (const dialog of document.querySelectorAll('dialog')) {
        const refuse = [...dialog.querySelectorAll('button')].find(({ textContent }) => textContent === 'Don’t allow');
        // Until it is answered, the app is in the background, and keeps its own alerts for later.
        if (refuse) refuse.click();
        else dialog.remove();
      }
    }
  }, actions);

const isReadable = () => inFront('.text, [aria-label], [placeholder]').length > 0;

/** A row of so few may well have been meant as a column. */
const FEWEST = 5;
/** Names texts that are larger than their place, and rows whose last cell fell into the next one, as a week's Sunday. */
const findCrowded = (fewest: number) => {
  const isCramped = (text: Element) => {
    // Spaces at its end take none.
    const slack = Number.parseFloat(getComputedStyle(text).fontSize) / 2;
    return text.scrollWidth > text.clientWidth + slack || text.scrollHeight > text.clientHeight + slack;
  };
  const isBroken = ({ clientWidth, children }: Element) => {
    const cells = [...children].map((cell) => cell.getBoundingClientRect());
    const fit = Math.round(clientWidth / cells[0]?.width);
    // Phones round each cell to whole pixels.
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

/** What sends what was written, or goes on with it, in a header or at a foot. */
const SENDS = /^(add|apply|continue|create|done|log|next|post|save|send|sign in|submit|update)$/i;
/** Raises the keyboard, and names what it hides: the field that is written in, or a button that could be pressed before. */
const findHidden = async (sends: RegExp) => {
  const rest = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
  const until = async (isSo: () => unknown, longest = 2000) => {
    for (let tries = longest / 50; tries && !isSo(); tries -= 1) await rest(50);
  };
  const isUp = () => document.querySelector('phone-keyboard')?.clientHeight;
  const isInSight = (one: HTMLElement) => {
    const { left, top, width, height } = one.getBoundingClientRect();
    // Of a tall field its first line is enough.
    return one.contains(document.elementFromPoint(left + width / 2, top + Math.min(height / 2, 12)));
  };
  const nameOf = (one: HTMLElement) => one.ariaLabel ?? (one.textContent || one.getAttribute('placeholder') || '');
  // Some screens open with it.
  (document.activeElement as HTMLElement).blur();
  await until(() => !isUp());
  const field = inFront(':is([type=text], [type=password], textarea):not([readonly])').filter(isInSight).at(-1);
  if (!field) return [];
  const buttons = inFront('[role=button], [aria-label]').filter((one) => sends.test(nameOf(one)) && isInSight(one));
  const findAll = () => [field, ...buttons].filter((one) => one.isConnected && !isInSight(one));
  field.focus({ preventScroll: true });
  await until(isUp, 10_000);
  if (!isUp()) return [`"${nameOf(field)}" has no keyboard`];
  // What it would cover gives way while it slides up.
  await rest(250);
  await until(() => !findAll().length);
  const hidden = findAll().map((one) => `"${nameOf(one)}" is out of reach while the keyboard is up`);
  field.blur();
  return hidden;
};

/** Opens every screen once, and gives what is wrong with each. */
const visit = async (account: Account) => {
  const look = looks[account];
  const faults: string[] = [];
  const visitAll = async ({ sandbox, page, open, errors }: Journey) => {
    const openings: Partial<Record<RouteName, object>> = openingsFor(sandbox.business, CLARA);
    const enter = async () => {
      await open(`${account}&look=${look}`);
      // All begin at once.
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

onPhone('every screen opens, for a client and a trainer, and has room for what is on it', async () => {
  const all = await Promise.all([visit('fullClient'), visit('trainer')]);
  assert.ok(!all.flat().length, all.flat().join('\n'));
});
