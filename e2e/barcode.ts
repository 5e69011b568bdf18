import type { Page } from 'playwright-core';

/** The digits of an EAN code as bars, in the ways that they are written left and right of its middle. */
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
/** Which digits of the left half are mirrored tells the first digit. */
const MIRRORED = ['', '245', '235', '234', '145', '125', '123', '134', '135', '124'];

const barsOf = (code: string) => {
  const [first, ...digits] = [...code].map(Number);
  const left = digits.slice(0, 6).map((digit, at) => (MIRRORED[first].includes(String(at)) ? mirrored : odd)(digit));
  return `101${left.join('')}01010${digits
    .slice(6)
    .map((digit) => EVEN[digit])
    .join('')}101`;
};

/** Has every camera of the page see a product's barcode, of 13 digits, from now on. */
export const holdBarcode = (page: Page, code: string) =>
  page.evaluate((bars) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
    // A stream has new pictures only while the canvas is drawn on.
    setInterval(() => {
      const paper = canvas.getContext('2d')!;
      paper.fillStyle = '#FFFFFF';
      paper.fillRect(0, 0, 640, 480);
      paper.fillStyle = '#000000';
      for (let at = 0; at < bars.length; at++) if (bars[at] === '1') paper.fillRect(130 + at * 4, 140, 4, 200);
    }, 100);
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(10);
  }, barsOf(code));
