/** A reporter for Node's test runner: the tests that fail, a line of JSON each. A file that breaks off is named like a test. */
export default async function* failedTests(events) {
  for await (const { type, data } of events) {
    if (type === 'test:fail') yield `${JSON.stringify({ file: data.file, name: data.name })}\n`;
  }
}
