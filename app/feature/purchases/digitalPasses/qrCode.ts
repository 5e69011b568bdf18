import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import type { System } from '@/platform/system/types';

const { mobile, watch } = strings.digitalPasses;

const QRCodeDateFormat = 'MMDDYYYY-HHmmss';

/** What the club's scanner reads: who it is, on what, and since when the code is there, in UTC. */
export const getFormattedQRCode = (barcode: string, madeAt: number, deviceKind: System['deviceKind']) =>
  [barcode, deviceKind === 'Other' ? watch : mobile, dayjs.utc(madeAt).format(QRCodeDateFormat)].join('/');

/** How long one code opens the door, in milliseconds. Clubs that don't say take one for 40 seconds. */
export const getBarcodeTime = (validityMinutes?: number) => (validityMinutes ? validityMinutes * 60_000 : 40_000);
