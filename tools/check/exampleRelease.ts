/**
 * Builds a release for the example business, and reports data that belongs to another business and errors that would otherwise
 * appear only on a phone.
 */
import { rmSync } from 'node:fs';
import path from 'node:path';
import { makeRelease } from '../release/release';
import { findForeign } from '../release/search';
import { runIn } from '../runIn';
import { findNativeFaults } from './nativeProjects';

const { release, settings } = makeRelease(path.resolve(__dirname, '../release/example'));
runIn(release, ['expo', 'export', '--platform', 'android', '--platform', 'ios', '--output-dir', 'phones'], settings);
const faults = [...findForeign(path.join(release, 'phones'), settings), ...findNativeFaults(release)];
if (faults.length) {
  console.error(`The example's release isn't sound:\n  ${faults.join('\n  ')}`);
  process.exitCode = 1;
} else rmSync(release, { recursive: true });
