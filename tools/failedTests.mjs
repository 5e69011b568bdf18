/**
 * A reporter for Node's test runner. Writes each failed test as a line of JSON. If a whole file fails, its name replaces the
 * test's name.
 */
export default async function* failedTests(events) {
  for await (const { type, data } of events) {
    if (type === 'test:fail') yield `${JSON.stringify({ file: data.file, name: data.name })}\n`;
  }
}
