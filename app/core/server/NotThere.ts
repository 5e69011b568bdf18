/** For what is looked for in a list: without it there the answer is as good as the server's "not there". */
export class NotThere extends Error {
  readonly response = { status: 404, data: {} };
}
