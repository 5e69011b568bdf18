/**
 * Finds what a phone would refuse, without a phone: compares what the app asks of native modules with what the linked
 * libraries define in their own Kotlin, Java, Swift and Objective-C, for each system by itself. It keeps no list of its own.
 * The phones' bundles must have been made (`phone/app.ts`).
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
// Each keeps a processor busy for half a minute.
else
  for (const one of ['android', 'ios'])
    spawn(process.execPath, [...process.execArgv, __filename, one], { stdio: 'inherit' }).on('exit', (code) => {
      process.exitCode ||= code ?? 1;
    });
