import { readFile } from 'node:fs/promises';
import path from 'node:path';
import { Readable } from 'node:stream';
import fastifyStatic from '@fastify/static';
import websocket from '@fastify/websocket';
import Fastify, { type FastifyReply, type FastifyRequest } from 'fastify';
import { WebSocket } from 'ws';
import { FeaturePresets } from '@/common/group/types';
import { groupSettingsFor } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { signInOf, Tokens } from './accounts';
import { type Call, Download, Refusal } from './api';
import type { Business } from './business';
import { locateMistake, mistakeScript } from './mistakes';
import { showPhone } from './phonePage';
import { Pushes } from './pushes';
import { Sockets } from './sockets';
import { toSparse, withoutEmptyLists } from './sparse';
import { Turns } from './turns';
import { api, createBusiness, socketApi } from './world';

export type SandboxOptions = {
  port?: number;
  /** The folder with the built app, or the address of a development server. */
  app: string;
  os?: 'ios' | 'android';
  /** The edition that the app simulates, and its bundle id. By default the edition of the build. */
  appType?: string;
  bundleId?: string;
  /** The simulated phone has a watch. */
  hasWatch?: boolean;
  /** The app prefetches screens only when a test tells it to. */
  prefetchesOnDemand?: boolean;
  /** The number of the studio's clients. The default gives three pages. 2,000 simulate a large business. */
  clients?: number;
  /** Shares the data of another sandbox, and runs the app in the simulated phone of `os`. */
  phoneOf?: Shared;
};

/** The data that all addresses of a business share. */
type Shared = { business: Business; tokens: Tokens; sockets: Sockets; pushes: Pushes };
const open = (clients?: number): Shared => {
  const business = createBusiness(clients);
  return {
    business,
    tokens: new Tokens(),
    sockets: new Sockets(business, socketApi),
    pushes: new Pushes(business),
  };
};

/** The faults that a test can simulate. */
export type Faults = {
  /**
   * A delay for all responses, or by path, in milliseconds. If the same request is repeated during the delay, the older
   * response arrives last. The same is true for `hold`.
   */
  delay: number | Record<string, number>;
  /** By path, a promise that delays the responses. */
  hold: Record<string, Promise<unknown>>;
  /** By path, the status of the error response. `times` limits the number of errors. */
  refuse: Record<string, { status: number; code?: number; message?: string; times?: number }>;
  /** By path, the number of responses that get lost. The server still processes these requests. */
  lose: Record<string, number>;
  /** By path, how many milliseconds later the server processes the request. The app gets a gateway timeout. */
  late: Record<string, number>;
  /** Closes all connections, also open ones. */
  down: boolean;
  /** Replaces all optional values in responses with `null`. */
  sparse: boolean;
};

export type Request = { path: string; body: any; userID?: number; authorization?: string; status: number };

/** Sends a file, or the requested part. Video players need parts for jumping to a position. */
const sendFile = (reply: FastifyReply, { type, content }: Download, range = '') => {
  reply.type(type).header('accept-ranges', 'bytes');
  const [, start, end] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? [];
  if (!start) return reply.send(content);
  const bytes = Buffer.from(content);
  const piece = bytes.subarray(Number(start), end ? Number(end) + 1 : undefined);
  const place = `bytes ${start}-${Number(start) + piece.length - 1}/${bytes.length}`;
  return reply.code(206).header('content-range', place).send(piece);
};

/** Forwards the messages of two sockets to each other, including those sent before both are open. */
const join = (one: WebSocket, other: WebSocket) => {
  const early: [data: Parameters<WebSocket['send']>[0], options: { binary: boolean }][] = [];
  one.on('message', (data: Buffer, binary) => {
    if (other.readyState === WebSocket.OPEN) other.send(data, { binary });
    else early.push([data, { binary }]);
  });
  other.on('open', () => {
    for (const said of early) other.send(...said);
  });
  other.on('message', (data: Buffer, binary) => one.send(data, { binary }));
  for (const [side, partner] of [
    [one, other],
    [other, one],
  ]) {
    side.on('close', () => partner.close());
    side.on('error', () => partner.close());
  }
};

/** Requests that only read data have names that start with "get". */
const isRead = (name: string) => /\/get\w*$/i.test(name);

const version = /^v[\w.]+\/|^apims\//;

/** Normalises a path. The server ignores upper and lower case, and slashes at both ends. */
const plain = (path: string) => path.replace(/^\/+|\/+$/g, '').toLowerCase();
const handlers = new Map(Object.entries(api).map(([path, handler]) => [plain(path), handler]));
/** Returns the fault that a test has set for this path. */
const findFault = <Fault>(faults: Record<string, Fault>, name: string) =>
  Object.entries(faults).find(([path]) => plain(path) === plain(name))?.[1];

/** Starts a fake server for the app. Its data exists only while it runs. */
export async function startSandbox({
  port = 0,
  app,
  os = 'ios',
  bundleId = 'com.quillmoor.app',
  appType,
  hasWatch,
  // With a development server, prefetching would build all screens at once, and the app would have to wait.
  prefetchesOnDemand = app.startsWith('http'),
  clients,
  phoneOf,
}: SandboxOptions) {
  const server = Fastify({ bodyLimit: 200 * 1024 * 1024, forceCloseConnections: true });
  const { business, tokens, sockets, pushes } = phoneOf ?? open(clients);
  /** All requests, the oldest first, so that tests can check them. */
  const requests: Request[] = [];
  const turns = new Turns();
  let isDown = false;
  const faults: Faults = {
    delay: 0,
    hold: {},
    refuse: {},
    lose: {},
    late: {},
    sparse: false,
    get down() {
      return isDown;
    },
    set down(down) {
      isDown = down;
      if (!down) return;
      sockets.cut();
      business.videoRooms.cut();
    },
  };

  const refuseIfAsked = (name: string) => {
    const fault = findFault(faults.refuse, name);
    if (!fault || fault.times === 0) return;
    if (fault.times) fault.times -= 1;
    throw new Refusal(fault.status, fault.message ?? 'Refused by the test', fault.code);
  };

  /** Responds with a gateway timeout. Closing the connection would make browsers repeat the request. */
  const loseIfAsked = (name: string) => {
    const path = Object.keys(faults.lose).find((one) => plain(one) === plain(name));
    if (!path || !faults.lose[path]) return;
    faults.lose[path] -= 1;
    throw new Refusal(504, 'Lost by the test');
  };

  const handle = async (request: FastifyRequest, name: string) => {
    const handler = handlers.get(plain(name));
    if (!handler) throw new Refusal(404, `The sandbox does not know ${name}`, 404);
    const call = {
      business,
      tokens,
      body: request.body ?? {},
      query: request.query as Record<string, string>,
      headers: request.headers,
      send: sockets.send,
      push: pushes.send,
    };
    if (typeof handler !== 'function') return handler.handle(call);
    const token = request.headers.authorization?.split(' ')[1] ?? '';
    const account = business.accounts.find(({ id }) => id === tokens.owner(token));
    if (!account) throw new Refusal(401, 'Your session has expired', 401);
    return handler({ ...call, account } as Call);
  };

  const answer = async (request: FastifyRequest, name: string) => {
    refuseIfAsked(name);
    return handle(request, name);
  };

  /** Responds with a gateway timeout at once, so that tests don't have to wait, and processes the request later. */
  const answerInTime = async (request: FastifyRequest, name: string) => {
    const late = findFault(faults.late, name);
    if (!late) return answer(request, name);
    setTimeout(() => answer(request, name).catch((error) => console.error(`${name}, late:`, error)), late).unref();
    throw new Refusal(504, 'Given up by the test');
  };

  const serve = async (request: FastifyRequest, reply: FastifyReply) => {
    const { '*': whole = '' } = request.params as { '*'?: string };
    const name = whole.replace(version, '');
    // Sets the date header, because Node ignores the time that a test has set.
    reply.header('date', new Date().toUTCString());
    const delay = typeof faults.delay === 'number' ? faults.delay : findFault(faults.delay, name);
    const hold = findFault(faults.hold, name);
    const authorization = request.headers.authorization;
    const turn =
      (delay || hold) && isRead(name)
        ? await turns.begin([authorization, name, JSON.stringify(request.body)].join(' '), () => handle(request, name))
        : undefined;
    if (delay) await new Promise((resolve) => setTimeout(resolve, delay).unref());
    await hold;
    const outdated = await turn?.end();
    if (faults.down) {
      reply.hijack();
      return request.raw.socket.destroy();
    }
    const note = (status: number) =>
      requests.push({
        path: name,
        body: request.body,
        userID: tokens.owner(authorization?.split(' ')[1] ?? ''),
        authorization,
        status,
      });
    try {
      const result = outdated ?? (await answerInTime(request, name));
      loseIfAsked(name);
      note(200);
      if (result instanceof Download) return sendFile(reply, result, request.headers.range);
      // Only the list of clients is always there: without it, a trainer couldn't sign in.
      const sent = name.endsWith(userPaths.getClientList) ? result : withoutEmptyLists(result);
      return reply.send((faults.sparse ? toSparse(sent) : sent) ?? { code: 0 });
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(`${name} failed in the sandbox:`, error);
      const { status, code, message } =
        error instanceof Refusal ? error : new Refusal(500, 'The sandbox failed; see its log', 500);
      note(status);
      return reply.code(status).send({ code, message });
    }
  };

  await server.register(websocket);
  server.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_request, body, done) =>
    done(null, Object.fromEntries(new URLSearchParams(body as string))),
  );
  server.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, body, done) => done(null, body));

  server.get('/_/:host/v03/WebSocket/GetConnection', { websocket: true }, (socket, request) => {
    const { accessToken = '' } = request.query as { accessToken?: string };
    const account = business.accounts.find(({ id }) => id === tokens.owner(accessToken));
    if (faults.down) return socket.terminate();
    if (!account) return socket.close(4001);
    sockets.add(socket, account, accessToken, (event) =>
      requests.push({ path: `socket/${event.type}`, body: event, userID: account.id, status: 200 }),
    );
  });
  server.get('/_pushes', { websocket: true }, (line, request) => {
    pushes.add((request.query as { token: string }).token, line);
  });
  server.get('/_videoRoom', { websocket: true }, (socket, request) => {
    const { token, room } = request.query as { token: string; room: string };
    if (faults.down) return socket.terminate();
    business.videoRooms.join(socket, token, room);
  });
  server.get('/_remoteConfig', () => business.remoteConfig);
  server.all('/_/:host', serve);
  server.all('/_/:host/*', serve);

  /** Signs in a demo account without a password. For demos, and for tests of other features than the sign-in. */
  server.get('/_enter/:key', async (request, reply) => {
    const { key } = request.params as { key: string };
    const { look } = request.query as { look?: string };
    const account = business.accounts.find((one) => one.key === key);
    if (!account) return reply.code(404).send({ message: `There is no demo account "${key}"` });
    const group = business.groups[account.groupID];
    if (look) {
      group.permission = { ...group.permission, allowTotalRedesign: look === 'redesigned' };
      // Clubs with the preset `XolConnect` have no classic look. So change the preset.
      if (look === 'classic' && group.addons?.featurePreset === FeaturePresets.XolConnect) {
        group.addons.featurePreset = FeaturePresets.XolComplete;
      }
    }
    const profile = business.profiles[account.id];
    const settings = business.userSettings[account.id];
    const signIn = signInOf(account, group, tokens.issue(account.id));
    return { signIn, profile, settings, groupSettings: groupSettingsFor({ business: group, profile, settings }) };
  });

  /**
   * Adds the settings of the simulated phone to the page. With a development server, the page can also load another entry file
   * of the app.
   */
  const page = (html: string, query: unknown) => {
    const { os: wantedOS, entry, ...edition } = query as Record<string, string | undefined>;
    const type = edition.appType ?? appType;
    const settings = JSON.stringify({
      os: wantedOS === 'android' || wantedOS === 'ios' ? wantedOS : os,
      appType: type,
      // Here, only the business that accepts guests has its own edition.
      appName: type && business.groups[business.guestSignUp.groupID].groupName,
      bundleId: edition.bundleId ?? bundleId,
      hasWatch,
      prefetchesOnDemand,
    }).replaceAll('<', '\\u003c');
    return html
      .replace('<head>', `<head><script>window.quillmoorSandbox = ${settings}</script>`)
      .replace('/index.ts.bundle', `/${entry ?? 'index.ts'}.bundle`);
  };

  if (app.startsWith('http')) {
    // The development server sends changes of the code through these sockets.
    for (const path of ['/hot', '/message']) {
      server.get(path, { websocket: true }, (socket, request) =>
        join(socket, new WebSocket(app.replace(/^http/, 'ws') + request.url)),
      );
    }
    server.post('/_mistake', async (request) => {
      const mistake = await locateMistake(app, JSON.parse(request.body as string));
      console.error(`\n${mistake}\n`);
      return mistake;
    });
    server.setNotFoundHandler(async (request, reply) => {
      const answered = await fetch(app + request.url, { headers: { accept: request.headers.accept ?? '*/*' } });
      const type = answered.headers.get('content-type') ?? 'text/plain';
      reply.code(answered.status).type(type);
      if (type.startsWith('text/html'))
        return page(await answered.text(), request.query).replace('<head>', () => `<head>${mistakeScript}`);
      const content = Buffer.from(await answered.arrayBuffer());
      if (!type.includes('javascript')) return content;
      // The page evaluates the code of screens itself. Without `sourceURL`, stack traces wouldn't contain the file.
      return Buffer.concat([
        content,
        Buffer.from(`\n//# sourceURL=${request.protocol}://${request.host}${request.url}`),
      ]);
    });
  } else {
    const html = () => readFile(path.resolve(app, 'index.html'), 'utf8');
    const sendPage = async (request: FastifyRequest, reply: FastifyReply) =>
      reply.type('text/html').send(page(await html(), request.query));
    // Keeps the default option of one route for all files. One route for each of the thousands of files would delay each start
    // by a second.
    await server.register(fastifyStatic, { root: path.resolve(app), index: false });
    server.get('/', (request, reply) => {
      if (!phoneOf || 'screen' in (request.query as object)) return sendPage(request, reply);
      return reply.type('text/html').send(Readable.from(showPhone(os, request.url)));
    });
    server.setNotFoundHandler(sendPage);
  }

  const url = (await server.listen({ port, host: '127.0.0.1' })).replace('127.0.0.1', 'localhost');
  return { url, business, tokens, faults, requests, sockets, pushes, close: () => server.close() };
}

export type SandboxServer = Awaited<ReturnType<typeof startSandbox>>;
