/** What the app has to be told in any case: which record this is, of what kind and for when, and who may come in. */
const NEEDED = /ids?$|type$|date$|^(code|role|featurePreset|access_token|refresh_token)$/i;

/** The answer of a server that knows no more than it must: `null` stands for every other value. */
export function toSparse(answer: unknown, name = 'id'): unknown {
  if (Array.isArray(answer)) return answer.map((element) => toSparse(element, name));
  if (typeof answer !== 'object' || answer === null) return NEEDED.test(name) ? answer : null;
  const fields = Object.entries(answer).map(([field, value]) => [field, toSparse(value, field)]);
  return fields.some(([, value]) => value !== null) ? Object.fromEntries(fields) : null;
}
