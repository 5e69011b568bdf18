import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

/** What a club's scanner reads off the phone's screen. */
export const scan = async (page: Page) => {
  const scanner = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(scanner).buffer } });
  const seen = await readBarcodes(new Blob([new Uint8Array(await page.screenshot())]));
  return seen.map(({ text }) => text);
};
