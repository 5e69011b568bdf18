import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import type { System } from '@/platform/system/types';

const { mobile, watch } = strings.digitalPasses;

const QRCodeDateFormat = 'MMDDYYYY-HHmmss';

/** The text for the club's scanner: the member's number, the kind of device, and the time in UTC at which the code was made. */
export const getFormattedQRCode = (barcode: string, madeAt: number, deviceKind: System['deviceKind']) =>
  [barcode, deviceKind === 'Other' ? watch : mobile, dayjs.utc(madeAt).format(QRCodeDateFormat)].join('/');

/** How long a code is valid, in milliseconds. 40 seconds if the club has set no time. */
export const getBarcodeTime = (validityMinutes?: number) => (validityMinutes ? validityMinutes * 60_000 : 40_000);
