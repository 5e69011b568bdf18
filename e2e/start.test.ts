import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, journey } from './journey';

after(closeBrowser);

test('the app opens', () =>
  journey(async ({ page, open, errors }) => {
    await open();
    await page.getByText('Quillmoor').waitFor();
    assert.deepEqual(errors, []);
  }));
