import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

/** Reads a barcode from the phone's screen, like a club's scanner. */
export const scan = async (page: Page) => {
  const scanner = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(scanner).buffer } });
  const seen = await readBarcodes(new Blob([new Uint8Array(await page.screenshot())]));
  return seen.map(({ text }) => text);
};
