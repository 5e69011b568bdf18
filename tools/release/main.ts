import path from 'node:path';
import { makeRelease } from './release';

/** Runs `npm run release FOLDER`, with the folder of the business. */
const [folder] = process.argv.slice(2);
try {
  if (!folder) throw new Error('Name the folder of the business: npm run release ../alpha-gym');
  const release = path.relative('', makeRelease(folder).release);
  console.log(`${release}/web goes onto a web server. Gradle builds ${release}/android, and Xcode ${release}/ios.`);
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
