/*
 * Checks the app's source code rather than running it. It collects the TypeScript files that
 * mention `Gesture.`, passes each through the Babel plugin for worklets, and looks for gesture
 * callbacks that the plugin left as they were. The test lists such callbacks by file, so a failure
 * names the place.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { type PluginObj, transformSync } from '@babel/core';

const app = path.resolve(__dirname, '../..');
const withGestures = readdirSync(app, { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
  .map((file) => path.join(app, file))
  .map((file) => ({ file, code: readFileSync(file, 'utf8') }))
  .filter(({ code }) => code.includes('Gesture.'));

/** The callbacks of gestures that are still plain functions. At each move of a finger, these wait for the app's other work. */
const findPlain = (file: string, code: string) => {
  const plain: string[] = [];
  const collect = (): PluginObj => ({
    visitor: {
      Program: {
        // Searches only after the whole program has been visited, when the plugin has replaced the
        // functions that it turns into worklets.
        exit: (program) =>
          program.traverse({
            CallExpression({
              node: {
                callee,
                arguments: [callback],
              },
            }) {
              if (callee.type !== 'MemberExpression' || callee.property.type !== 'Identifier') return;
              const { name } = callee.property;
              // A converted callback is no longer a function expression. One passed by its name
              // counts as plain too.
              const isPlain = /Function|Identifier/.test(callback?.type);
              if (isPlain && /^on(Begin|Start|Update|Change|End|Finalize|Touches\w+)$/.test(name)) plain.push(name);
            },
          }),
      },
    },
  });
  transformSync(code, {
    filename: file,
    configFile: false,
    parserOpts: { plugins: ['typescript', 'jsx'] },
    plugins: ['react-native-worklets/plugin', collect],
  });
  return plain;
};

test('gesture callbacks run outside the JavaScript thread, unless they use `runOnJS`', () => {
  const found = withGestures.map(({ file, code }) => [
    file,
    code.includes('.runOnJS(true)') ? [] : findPlain(file, code),
  ]);
  // Keeps the test from passing merely because the search found no files.
  expect(found.length).toBeGreaterThan(0);
  expect(found.filter(([, plain]) => plain.length)).toEqual([]);
});
