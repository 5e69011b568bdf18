import path from 'node:path';
import { build } from '@/platform/build/build';
import type { Brand } from './brand';

const drawing = (name: string) => path.join(__dirname, 'drawings', name);
const { appName, barColor, controlColor } = build;
const { APP_LOGO } = process.env;

/** A release has only one brand: that of its business. */
const released = APP_LOGO ? { name: appName, logo: APP_LOGO, barColor, controlColor } : undefined;

export const maker: Brand = released ?? {
  name: 'Quillmoor',
  logo: drawing('logoMark.svg'),
  barColor: '#1F8FF0',
  controlColor: '#0F70D7',
};

/** The business with its own edition. In the sandbox it is the demo business. */
export const business: Brand = released ?? {
  name: 'Harbour Club',
  logo: drawing('harbourMark.svg'),
  barColor,
  controlColor,
};
