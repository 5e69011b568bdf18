/**
 * Changes to the bundle's animation libraries. A phone runs animations on a separate thread, but here they run on the app's
 * own, as in the libraries' own tests. The code inserted into each of these functions avoids copying values, and lets the
 * libraries read and control the page's views.
 */
const changes: [place: string, change: string][] = [
  ['function createSerializable(value, shouldPersistRemote = false, depth = 0) {', 'return value;'],
  ['var makeShareableCloneOnUIRecursive = ', 'createSerializable ||'],
  ['function installRNBindingsOnUIRuntime() {', 'return;'],
  ...['dispatchCommand', 'measure', 'scrollTo', 'setGestureState', 'setNativeProps'].map((name): [string, string] => [
    `function ${name}Jest() {`,
    `return phone$.otherThread.${name}(...arguments);`,
  ]),
];

export const changeLibraries = (bundle: string) =>
  changes.reduce((code, [place, change]) => {
    if (code.split(place).length !== 2)
      throw new Error(`An animation library has changed, look in phone/changes.ts: ${place}`);
    return code.replace(place, () => `${place} ${change}`);
  }, bundle);
