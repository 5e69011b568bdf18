import { readFileSync } from 'node:fs';
import path from 'node:path';
import { findCallFaults } from './calls';
import { findFiles, root, type System } from './linked';

const file = path.join(__dirname, 'planted.ts');
const lines = readFileSync(file, 'utf8').split('\n');

const findPlanted = (system: System) => {
  const linked = ['expo-application', 'expo-clipboard', 'expo-crypto'].map((name) => ({
    name,
    isExpo: true,
    files: findFiles(path.join(root, 'node_modules', name, system), /\.(kt|swift)$/),
  }));
  const places = findCallFaults(system, linked, [file])
    .join()
    .matchAll(/planted\.ts:(\d+)/g);
  return [...places].map(([, line]) => /\w+/.exec(lines[Number(line) - 1])?.[0]).sort();
};

// The check reports nothing if it no longer understands the sources, so this makes sure that it still finds errors.
test('finds what a phone refuses, on that phone only', () => {
  expect(findPlanted('ios')).toEqual(['hiddenOnTheWay', 'nowhere', 'tooMany']);
  expect(findPlanted('android')).toEqual([
    'handedOn',
    'hiddenByCast',
    'hiddenOnTheWay',
    'inUntypedModule',
    'nowhere',
    'onIphonesOnly',
    'textForBytes',
    'tooMany',
  ]);
}, 180_000);
