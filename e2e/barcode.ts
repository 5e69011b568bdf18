import type { Page } from 'playwright-core';

/** The bars of an EAN code's digits. The right half uses these patterns, and the left half mirrors some of them. */
const EVEN = [
  '1110010',
  '1100110',
  '1101100',
  '1000010',
  '1011100',
  '1001110',
  '1010000',
  '1000100',
  '1001000',
  '1110100',
];
const odd = (digit: number) => EVEN[digit].replace(/./g, (bar) => String(1 - Number(bar)));
const mirrored = (digit: number) => [...EVEN[digit]].reverse().join('');
/** The positions of the mirrored digits in the left half. They encode the first digit. */
const MIRRORED = ['', '245', '235', '234', '145', '125', '123', '134', '135', '124'];

const barsOf = (code: string) => {
  const [first, ...digits] = [...code].map(Number);
  const left = digits.slice(0, 6).map((digit, at) => (MIRRORED[first].includes(String(at)) ? mirrored : odd)(digit));
  return `101${left.join('')}01010${digits
    .slice(6)
    .map((digit) => EVEN[digit])
    .join('')}101`;
};

/** Makes every camera of the page see the barcode of a product, from now on. The code has 13 digits. */
export const holdBarcode = (page: Page, code: string) =>
  page.evaluate((bars) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
    // A canvas stream sends new frames only while the canvas is being redrawn.
    setInterval(() => {
      const paper = canvas.getContext('2d')!;
      paper.fillStyle = '#FFFFFF';
      paper.fillRect(0, 0, 640, 480);
      paper.fillStyle = '#000000';
      for (let at = 0; at < bars.length; at++) if (bars[at] === '1') paper.fillRect(130 + at * 4, 140, 4, 200);
    }, 100);
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(10);
  }, barsOf(code));
