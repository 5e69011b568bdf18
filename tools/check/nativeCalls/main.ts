/**
 * Finds calls that a phone would refuse, without a phone. For each system, it compares the app's calls to native modules with
 * the definitions in the linked libraries' own Kotlin, Java, Swift and Objective-C code. There is no list to maintain. Needs
 * the bundles that `phone/app.ts` builds.
 */
import { spawn } from 'node:child_process';
import { readAbsent } from '../../../phone/app';
import { findCallFaults } from './calls';
import { findLinked, type System } from './linked';
import { findMissing } from './names';

const check = (system: System) => {
  const faults = [...findMissing(readAbsent(system)), ...findCallFaults(system, findLinked(system))];
  console.log(`${system} refuses ${faults.length ? `\n  ${faults.join('\n  ')}` : 'nothing'}`);
  if (faults.length) process.exitCode = 1;
};

const system = process.argv[2] as System | undefined;
if (system) check(system);
// Each check takes half a minute of processor time, so run both in parallel.
else
  for (const one of ['android', 'ios'])
    spawn(process.execPath, [...process.execArgv, __filename, one], { stdio: 'inherit' }).on('exit', (code) => {
      process.exitCode ||= code ?? 1;
    });
