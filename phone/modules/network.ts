import { emit } from '../engine/engine';
import { isIOS } from '../engine/world';
import { SharedObject } from './anything';
import { toBytes, toText } from './bytes';
import { fileAt } from './files';

/* The app's connections to its server. They use the page's own functions, so that a test can interrupt them. */

type Part = {
  headers: Record<string, string>;
  string?: string;
  uri?: string;
  fieldName?: string;
  name?: string;
  type?: string;
};
type Data = { string?: string; base64?: string; uri?: string; formData?: Part[]; blob?: { blobId: string } };
type Asked = { method: string; headers: Record<string, string>; data?: Data; responseType: string; timeout?: number };

const blobs = new Map<string, Blob>();
export const blobStore = {
  getConstants: () => ({ BLOB_URI_SCHEME: 'blob', BLOB_URI_HOST: null }),
  addNetworkingHandler() {},
  addWebSocketHandler() {},
  removeWebSocketHandler() {},
  createFromParts: (parts: { data: any; type: string }[], id: string) =>
    void blobs.set(id, new Blob(parts.map(({ data, type }) => (type === 'string' ? data : takeBlob(data))))),
  release: (id: string) => void blobs.delete(id),
};
type Named = { blobId: string; offset: number; size: number; type?: string };
const takeBlob = ({ blobId, offset, size }: Named) => blobs.get(blobId)?.slice(offset, offset + size) ?? new Blob();
export const blobReader = {
  readAsText: (named: Named) => takeBlob(named).text(),
  readAsDataURL: async (named: Named) => {
    const bytes = new Uint8Array(await takeBlob(named).arrayBuffer());
    return `data:${named.type || 'application/octet-stream'};base64,${toText(bytes, 'base64')}`;
  },
};
const bodyOf = (data: Data = {}): BodyInit | undefined => {
  if (data.formData) {
    const form = new FormData();
    for (const { fieldName = '', string, uri, name, type } of data.formData)
      if (uri) form.append(fieldName, new Blob([fileAt(uri)], { type }), name ?? 'file');
      else form.append(fieldName, string ?? '');
    return form;
  }
  if (data.uri) return new Blob([fileAt(data.uri)]);
  if (data.base64) return toBytes(data.base64, 'base64');
  return data.blob ? blobs.get(data.blob.blobId) : data.string;
};

type Sent = Pick<Asked, 'method' | 'headers'> & { body?: BodyInit; signal: AbortSignal; onSent: () => void };
/** Headers that only the browser itself can set. */
const OF_BROWSER = /^(accept-encoding|connection|cookie|host|origin|referer|user-agent)$/i;
/** Sends a request. It uses `XMLHttpRequest`, because `fetch` doesn't report when the whole request has been sent. */
const sendOnce = (url: string, { method, headers, body, signal, onSent }: Sent) =>
  new Promise<XMLHttpRequest>((resolve, reject) => {
    const asked = new XMLHttpRequest();
    asked.open(method, url);
    asked.responseType = 'arraybuffer';
    for (const [name, value] of Object.entries(headers))
      if (!OF_BROWSER.test(name)) asked.setRequestHeader(name, value);
    if (body) asked.upload.onload = onSent;
    asked.onload = () => resolve(asked);
    asked.onerror = asked.onabort = () => reject(new Error('The connection failed'));
    signal.addEventListener('abort', () => asked.abort());
    asked.send(body as XMLHttpRequestBodyInit);
  });
/**
 * Sends a request as the phone does. Android's network library repeats a request whose connection breaks before the response,
 * unless it has the header "send-once". The library removes that header.
 */
const send = (url: string, asked: Sent) => {
  if (isIOS) return sendOnce(url, asked);
  const { 'send-once': isMarked, ...headers } = asked.headers;
  const go = () => sendOnce(url, { ...asked, headers });
  return isMarked ? go() : go().catch((error) => (asked.signal.aborted ? Promise.reject(error) : go()));
};
const headersOf = (answer: XMLHttpRequest) =>
  Object.fromEntries(
    answer
      .getAllResponseHeaders()
      .trim()
      .split('\r\n')
      .map((line) => line.split(/: (.*)/, 2)),
  );

const running = new Map<number, AbortController>();
const request = async (id: number, url: string, { method, headers, data, responseType, timeout }: Asked) => {
  const controller = new AbortController();
  running.set(id, controller);
  let isLate = false;
  const timer = timeout
    ? setTimeout(() => {
        isLate = true;
        controller.abort();
      }, timeout)
    : undefined;
  try {
    const own = data?.formData
      ? Object.fromEntries(Object.entries(headers).filter(([name]) => !/^content-type$/i.test(name)))
      : headers;
    const hasBody = !/^(get|head)$/i.test(method);
    const plain = data?.string ?? data?.base64 ?? data?.uri;
    // An iPhone refuses a GET request with a body, and Android refuses a body without a content type.
    if (isIOS ? plain && !hasBody : plain !== undefined && hasBody && !headers['content-type'])
      throw new Error('The phone refuses to send this');
    const answer = await send(url, {
      method,
      headers: own,
      body: hasBody ? bodyOf(data) : undefined,
      signal: controller.signal,
      onSent: () => emit('didSendNetworkData', [id, 1, 1]),
    });
    const content = new Uint8Array(answer.response);
    emit('didReceiveNetworkResponse', [id, answer.status, headersOf(answer), url]);
    if (responseType === 'blob') {
      const blobId = crypto.randomUUID();
      blobs.set(blobId, new Blob([content]));
      emit('didReceiveNetworkData', [id, { blobId, offset: 0, size: content.length }]);
    } else emit('didReceiveNetworkData', [id, toText(content, responseType === 'text' ? 'utf8' : 'base64')]);
    emit('didCompleteNetworkResponse', [id, '', false]);
  } catch (error) {
    if (!controller.signal.aborted || isLate) emit('didCompleteNetworkResponse', [id, String(error), isLate]);
  } finally {
    running.delete(id);
    clearTimeout(timer);
  }
};

let requests = 0;
export const networking = {
  sendRequest: isIOS
    ? ({ url, ...asked }: Asked & { url: string }, callback: (id: number) => void) => {
        requests += 1;
        callback(requests);
        request(requests, url, asked);
      }
    : (
        method: string,
        url: string,
        id: number,
        headers: [string, string][],
        data: Data,
        responseType: string,
        _incremental: boolean,
        timeout: number,
      ) => void request(id, url, { method, headers: Object.fromEntries(headers), data, responseType, timeout }),
  abortRequest: (id: number) => running.get(id)?.abort(),
  clearCookies: (callback: (had: boolean) => void) => callback(false),
};

/** The browser's code for a lost connection. */
const LOST = 1006;
const sockets = new Map<number, WebSocket>();
export const webSocket = {
  connect: (url: string, _protocols: unknown, _options: unknown, id: number) => {
    const socket = new WebSocket(url.replace(/^http/, 'ws'));
    sockets.set(id, socket);
    let hasOpened = false;
    socket.onopen = () => {
      hasOpened = true;
      emit('websocketOpen', { id, protocol: '' });
    };
    socket.onmessage = ({ data }) => emit('websocketMessage', { id, type: 'text', data });
    socket.onclose = ({ code, reason }) => {
      if (code !== LOST) emit('websocketClosed', { id, code, reason });
      // An iPhone treats a connection that ends without a close message as closed properly.
      else if (isIOS && hasOpened) emit('websocketClosed', { id, code: 1001, reason: 'Stream end encountered' });
      else emit('websocketFailed', { id, message: 'The connection failed' });
    };
  },
  send: (text: string, id: number) => sockets.get(id)?.send(text),
  sendBinary: (text: string, id: number) => sockets.get(id)?.send(toBytes(text, 'base64')),
  ping: () => undefined,
  close: (code: number, reason: string, id: number) =>
    sockets.get(id)?.close(code === 1000 || code >= 3000 ? code : 1000, reason),
};

class NativeResponse extends SharedObject {
  answer!: Response;
  get status() {
    return this.answer.status;
  }
  get statusText() {
    return this.answer.statusText;
  }
  get url() {
    return this.answer.url;
  }
  get redirected() {
    return this.answer.redirected;
  }
  get _rawHeaders() {
    return [...this.answer.headers];
  }
  bodyUsed = false;
  text = () => this.answer.text();
  arrayBuffer = async () => new Uint8Array(await this.answer.arrayBuffer());
}
class NativeRequest extends SharedObject {
  controller = new AbortController();
  constructor(public response: NativeResponse) {
    super();
  }
  cancel() {
    this.controller.abort();
  }
  async start(url: string, { method, headers }: { method: string; headers: [string, string][] }, body?: Uint8Array) {
    this.response.answer = await fetch(url, {
      method,
      headers,
      body: body as BodyInit,
      signal: this.controller.signal,
    });
  }
}
export const expoFetch = {
  NativeRequest,
  NativeResponse,
  unstable_createBlobData: async (bytes: Uint8Array<ArrayBuffer>) => {
    const id = crypto.randomUUID();
    blobs.set(id, new Blob([bytes]));
    return id;
  },
};
