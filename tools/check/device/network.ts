import { SharedObject } from './anything';
import { emit } from './engine';
import { type Asked, host, isIOS } from './host';

/* The three ways on which the app reaches its server. */

type Data = { string?: string };
type ResponseType = 'text' | 'base64';

/** Android's library sends again what a broken connection hasn't answered, unless it is marked, and keeps the mark to itself. */
const ask = (url: string, asked: Asked) => {
  if (isIOS) return host.fetch(url, asked);
  const { 'send-once': isSentOnce, ...headers } = asked.headers ?? {};
  const send = () => host.fetch(url, { ...asked, headers });
  return isSentOnce ? send() : send().catch(send);
};

const request = async (id: number, url: string, asked: Asked, responseType: ResponseType) => {
  try {
    const { status, headers, body } = await ask(url, asked);
    emit('didReceiveNetworkResponse', [id, status, headers, url]);
    emit('didReceiveNetworkData', [id, host.toText(body, responseType === 'text' ? 'utf8' : 'base64')]);
    emit('didCompleteNetworkResponse', [id, '', false]);
  } catch (error) {
    emit('didCompleteNetworkResponse', [id, String(error), false]);
  }
};

type IosQuery = {
  method: string;
  url: string;
  headers: Record<string, string>;
  data: Data;
  responseType: ResponseType;
};
let requests = 0;

export const networking = {
  sendRequest: isIOS
    ? ({ method, url, headers, data, responseType }: IosQuery, tell: (id: number) => void) => {
        requests += 1;
        tell(requests);
        request(requests, url, { method, headers, body: data?.string }, responseType);
      }
    : (method: string, url: string, id: number, headers: [string, string][], data: Data, responseType: ResponseType) =>
        void request(id, url, { method, headers: Object.fromEntries(headers), body: data?.string }, responseType),
};

const sockets = new Map<number, ReturnType<typeof host.connect>>();
export const webSocket = {
  connect: (url: string, _protocols: unknown, _options: unknown, id: number) =>
    void sockets.set(
      id,
      host.connect(url, (event, value) => emit(event, { id, ...value })),
    ),
  send: (text: string, id: number) => sockets.get(id)?.send(text),
  close: (_code: number, _reason: string, id: number) => sockets.get(id)?.close(),
};

class NativeResponse extends SharedObject {
  answer!: Awaited<ReturnType<typeof host.fetch>>;
  get status() {
    return this.answer.status;
  }
  get _rawHeaders() {
    return Object.entries(this.answer.headers);
  }
  async text() {
    return host.toText(this.answer.body, 'utf8');
  }
}
class NativeRequest extends SharedObject {
  constructor(public response: NativeResponse) {
    super();
  }
  cancel() {}
  async start(url: string, { method, headers }: Asked, body?: Uint8Array) {
    this.response.answer = await host.fetch(url, { method, headers, body: body && host.toText(body, 'utf8') });
  }
}
export const expoFetch = { NativeRequest, NativeResponse };
