// About: pickers

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, type Journey, journey } from './journey';
import { fingerOf, glide, restingMiddleOf } from './pointers';

after(closeBrowser);

/**
 * The size is set before the page loads, so the picker is laid out for a small screen from the
 * start. The returned entry later shows the saved value as text.
 */
const openPicker = async ({ page, sandbox }: Journey, title: string) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(`${sandbox.url}/?catalogue=targetPickers`);
  const entry = page.getByTestId(`catalogue/${title}`);
  await entry.getByText('Open the picker').click();
  return entry;
};

test('a target can be typed on a small phone, and the back button goes back one step', () =>
  journey(async (it) => {
    const { page, errors } = it;
    const entry = await openPicker(it, 'The target of a run that was to be 5 km, for a trainer');
    const choose = (text: string) => page.getByText(text, { exact: true }).click();

    await choose('Type my own');
    // The keys go to whatever has the focus, so this works only if the field is focused as soon as
    // it opens.
    await page.keyboard.type('5km easy');
    await page.getByText('Try to use a distance target instead.').waitFor();
    // One step back leads from the typed text to the kinds of target, not out of the picker, so
    // Time can be chosen next.
    await page.goBack();
    await choose('Time');
    await page.keyboard.press('Tab');
    await page.keyboard.type('1');
    await page.keyboard.press('Tab');
    // One minute and 30 seconds are saved as 90 seconds.
    await page.keyboard.type('30');
    await choose('Save');
    await entry.getByText('{"type":2,"time":90}').waitFor();
    assert.deepEqual(errors, []);
  }));

test('the slider for the number of sets ends at 30', () =>
  journey(async (it) => {
    const { page } = it;
    const entry = await openPicker(it, 'Sets');
    const finger = await fingerOf(it);
    const { x, y } = await restingMiddleOf(page.getByLabel('More'));
    // The finger goes down at 180, the middle of the 360 wide page, and at the height of the More
    // button, so it glides there in a straight line. It stays down until the number reaches 30.
    await finger.down({ x: 180, y });
    await glide(it, finger, { x: 180, y }, { x, y });
    await page.getByText('30 sets').waitFor();
    // Moving 60 back without lifting the finger must lower the number again. The saved value is
    // then between 20 and 29.
    await glide(it, finger, { x, y }, { x: x - 60, y });
    await finger.up();
    assert.equal(await page.getByText('30 sets').count(), 0);
    await page.getByText('Save', { exact: true }).click();
    await entry.getByText(/"sets":2\d}/).waitFor();
  }));
