/** Has both phones' builds used without a phone. */
import { execFile } from 'node:child_process';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { promisify } from 'node:util';
import { accounts, looks } from './screens';

/** An app that draws itself over and over comes to no end. */
const LONGEST = 10 * 60_000;

const systems = ['android', 'ios'] as const;
const runs = systems.flatMap((os) => [
  [os],
  ...Object.keys(accounts).flatMap((account) => looks.map((look) => [os, account, look])),
]);

const run = async (asked: string[]) => {
  const command = [...process.execArgv, path.join(__dirname, 'runPhone.ts'), ...asked];
  const options = { timeout: LONGEST, killSignal: 'SIGKILL', maxBuffer: Number.POSITIVE_INFINITY } as const;
  const result = await promisify(execFile)(process.execPath, command, options).then(
    () => 'sound',
    ({ killed, stdout, stderr }) => {
      process.exitCode = 1;
      return killed ? 'never came to rest' : stdout + stderr;
    },
  );
  console.log(`${asked.join(' ')}: ${result}`);
};

const check = async () => {
  const lane = async () => {
    for (let next = runs.shift(); next; next = runs.shift()) await run(next);
  };
  await Promise.all(Array.from({ length: availableParallelism() }, lane));
};

check();
