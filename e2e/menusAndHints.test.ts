// About: menus, guide

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { people } from '@/common/testing/people';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { openSavedMeals } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_TIMELINE_ARRANGE_TILES } from '@/ui/guide/types/names';
import { closeBrowser, journey, rest, send, systems, untilHome, untilQuiet } from './journey';
import { fingerOf, glide, middleOf } from './pointers';

after(closeBrowser);

test('a menu in the header opens below it, reports the selection, and closes', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=headerDropdown`);
    await page.getByText('Mia Shore').click();
    const item = page.getByTestId('test:id/header_dropdown_menu_item-Ben_Shore');
    await item.click();
    await page.getByRole('heading', { name: 'Ben Shore' }).waitFor();
    // The item must leave the page, not just become invisible, before the next menu is opened.
    await item.waitFor({ state: 'detached' });

    // A long menu scrolls inside the window, and the back button closes it. iOS has no back button.
    await page.getByTestId('test:id/nav_bar_timer').click();
    await page.getByText('5:00', { exact: true }).click();
    await page.getByRole('heading', { name: '5:00' }).waitFor();
    await page.getByTestId('test:id/nav_bar_timer').click();
    await page.getByText('Start stopwatch').waitFor();
    // Without a back button, a press near the lower left corner, outside the menu, closes it
    // instead.
    if (systems.includes('android')) await page.goBack();
    else await page.mouse.click(20, 700);
    await page.getByText('Start stopwatch').waitFor({ state: 'detached' });
  }));

test('a context menu opens beside its button, and a press beside the menu closes it', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=menu`);
    await page.getByText('Press for a menu').click();
    await page.getByText('Forward').waitFor();
    await page.mouse.click(380, 700);
    await page.getByText('Forward').waitFor({ state: 'detached' });
    await page.getByText('Press for a menu').click();
    await page.getByText('Forward').click();
    // "Forward" is both an item of the menu and the reported choice. Waiting until "Reply" is gone
    // ensures that the text found next isn't the item in the open menu.
    await page.getByText('Reply').waitFor({ state: 'detached' });
    await page.getByText('Forward').waitFor();
  }));

test('a hint points at its control, and is shown only once', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=guide`);
    const control = page.getByText('Where there is room');
    // While a hint is open, only the hint can be pressed.
    const at = await control.boundingBox();
    await control.click();
    const bubble = page.getByTestId('test:id/GUIDE_TIMELINE_FIRST_ENTER');
    // Wait for the hint's opening animation.
    await page.waitForTimeout(800);
    const from = await bubble.boundingBox();
    assert.ok(at && from);
    const middle = at.x + at.width / 2;
    assert.ok(from.x < middle && middle < from.x + from.width);
    // The hint may lie above or below its control. Of the two distances, the one on the wrong side
    // is negative, so the larger one is the gap. For a control from 400 to 440 and a hint from 300
    // to 390, they are 10 and -140, which gives 10. If the two overlap, both are negative and the
    // check fails.
    const gap = Math.max(at.y - (from.y + from.height), from.y - (at.y + at.height));
    assert.ok(gap >= 0 && gap < 30, `${gap} away`);

    await page.getByText('Got it!').click();
    await bubble.waitFor({ state: 'detached' });
    // This press must not open the hint again. If it did, "Three steps" couldn't be pressed next.
    await control.click();
    await page.getByText('Three steps').click();
    // String keys keep the order in which they are written, so the loop reads the steps in the
    // order in which they must appear.
    const steps = { 'You can see now': 'Next', 'Tap to open menu': 'Next', 'You can also': 'Got it!' };
    for (const [text, label] of Object.entries(steps)) {
      await page.getByText(text).waitFor();
      await page.getByText(label).click();
    }
    await page.getByText('Got it!').waitFor({ state: 'detached' });
  }));

test('the hint about arranging tiles appears only when nothing covers its button', () =>
  journey(async (it) => {
    const { page, open } = it;
    // On a small screen, the button is more likely to start out behind something that floats above
    // the content.
    await page.setViewportSize({ width: 360, height: 640 });
    await open('fullClient');
    // On phones, the hint hides all other elements from screen readers.
    const button = page.getByRole('button', { name: 'Arrange tiles', includeHidden: true });
    await button.waitFor();
    await untilQuiet(it);
    const hint = page.getByText(/^Tap the setup/);
    const finger = await fingerOf(it);
    const from = { x: 60, y: 500 };
    // isVisible() answers at once, so the loop scrolls a little and looks again. Each drag moves
    // the finger up by 60 pixels, and after 20 drags without a hint the test fails instead of
    // running on.
    for (let drags = 0; !(await hint.isVisible()); drags += 1) {
      assert.ok(drags < 20, 'the hint comes');
      await finger.down(from);
      await glide(it, finger, from, { ...from, y: from.y - 60 });
      await finger.up();
      await rest(page, 1000);
    }
    const { y } = await middleOf(button);
    const floating = await middleOf(page.getByRole('button', { name: 'Add', exact: true, includeHidden: true }).last());
    // y grows downwards, so a smaller value is higher up. With the floating button's middle at
    // 580, the middle of "Arrange tiles" has to be above 544.
    assert.ok(y < floating.y - 36, `${y} lies above what floats at ${floating.y}`);
  }));

// The tablet size is passed to the journey, because the header is laid out in a different window
// there and the hint must still find the name.
test('the hint about other conversations points at the name in the header, also on a tablet', () =>
  journey(
    async ({ page, open }) => {
      await open('trainer');
      await untilHome(page);
      await send(page, openMessengerThread(5001));
      const bubble = page.getByTestId('test:id/GUIDE_THREAD_SWITCH');
      await bubble.waitFor();
      // The bubble exists before its opening animation has ended, and a position measured too
      // early would be wrong.
      await page.waitForTimeout(800);
      // While a hint is open, only the hint can be pressed.
      const name = await middleOf(page.locator(':text-is("Clara H.")').last());
      // If the bubble has no box, x and width become 0. No position lies between 0 and 0, so the
      // check below fails instead of passing by accident.
      const { x = 0, width = 0 } = (await bubble.boundingBox()) ?? {};
      assert.ok(x < name.x && name.x < x + width, `${name.x} isn't between ${x} and ${x + width}`);
    },
    { size: 'tablet' },
  ));

test("a first visit to the meals shows hints, and later visits don't", () =>
  journey(async ({ page, open }) => {
    // Waits for a hint, dismisses it and waits until it is gone. The calls must follow the order
    // in which the hints appear, since an open hint blocks the controls below it.
    const read = async (text: RegExp) => {
      await page.getByText(text).waitFor();
      await page.getByRole('button', { name: 'Got it!' }).click();
      await page.getByText(text).waitFor({ state: 'detached' });
    };
    const openMeals = () => page.getByRole('tab', { name: 'Meals' }).click();
    await open('fullClient');
    await untilHome(page);
    // Deals with the hint about arranging tiles in advance, so that it doesn't come up among those
    // about meals.
    await send(page, guideUpdate(people.fullClient.profile.id, GUIDE_TIMELINE_ARRANGE_TILES));
    await openMeals();
    await read(/Introducing our latest update/);
    await read(/regenerating whole meal plan/);

    await send(page, openSavedMeals());
    // The hints about swiping and titles concern the food inside a meal, so a meal has to be
    // unfolded before they can be read.
    const unfold = page.getByRole('button', { name: /show more/i }).first();
    await unfold.click();
    await read(/swipe left each food inside a meal/);
    await read(/Tapping the title reveals food details/);
    await page.getByText('Add food', { exact: true }).first().click();
    await read(/Tap the title to reveal food details/);
  }));
