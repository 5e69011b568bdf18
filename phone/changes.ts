/**
 * What a phone does on another thread is done in the app's own here. The animation libraries run as in their own tests there, and each
 * function named here begins with other code: values needn't be copied, and the page's views can be asked and ordered.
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
