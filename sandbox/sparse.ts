/** The fields that the app needs: ids, types, dates, roles and tokens. */
const NEEDED = /ids?$|type$|date$|^(code|role|featurePreset|access_token|refresh_token)$/i;

/** Replaces all other values with `null`, to simulate a server that sends only the required fields. */
export function toSparse(answer: unknown, name = 'id'): unknown {
  if (Array.isArray(answer)) return answer.map((element) => toSparse(element, name));
  if (typeof answer !== 'object' || answer === null) return NEEDED.test(name) ? answer : null;
  const fields = Object.entries(answer).map(([field, value]) => [field, toSparse(value, field)]);
  return fields.some(([, value]) => value !== null) ? Object.fromEntries(fields) : null;
}

/** Leaves out all empty lists of a response, as the real server may do. */
export function withoutEmptyLists(answer: unknown): unknown {
  if (Array.isArray(answer)) return answer.map(withoutEmptyLists);
  if (typeof answer !== 'object' || answer === null) return answer;
  const fields = Object.entries(answer).filter(([, value]) => !(Array.isArray(value) && !value.length));
  return Object.fromEntries(fields.map(([field, value]) => [field, withoutEmptyLists(value)]));
}
