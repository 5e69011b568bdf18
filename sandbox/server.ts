import { readFile } from 'node:fs/promises';
import path from 'node:path';
import { Readable } from 'node:stream';
import fastifyStatic from '@fastify/static';
import websocket from '@fastify/websocket';
import Fastify, { type FastifyReply, type FastifyRequest } from 'fastify';
import { WebSocket } from 'ws';
import { FeaturePresets } from '@/common/group/types';
import { groupSettingsFor } from '@/common/testing/people';
import { signInOf, Tokens } from './accounts';
import { type Call, Download, Refusal } from './api';
import type { Business } from './business';
import { locateMistake, mistakeScript } from './mistakes';
import { showPhone } from './phonePage';
import { Pushes } from './pushes';
import { Sockets } from './sockets';
import { toSparse } from './sparse';
import { Turns } from './turns';
import { api, createBusiness, socketApi } from './world';

export type SandboxOptions = {
  port?: number;
  /** Where the built app lies, or the address of a development server that builds it on demand. */
  app: string;
  os?: 'ios' | 'android';
  /** The edition that the app passes as, that of the build when left out, and its bundle id. */
  appType?: string;
  bundleId?: string;
  /** The phone that the browser passes as has a watch. */
  hasWatch?: boolean;
  /** The app fetches nothing ahead before it is told to. */
  fetchesWhenTold?: boolean;
  /** How many clients the studio has: enough for three pages when left out. 2,000 make a large business. */
  clients?: number;
  /** Another address of a business that is open already, where the app runs on the phone that `os` names. */
  phoneOf?: Shared;
};

/** What everybody in a business shares, whichever address they have come to. */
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

/** What a test can make go wrong. */
export type Faults = {
  /**
   * Milliseconds that every answer takes longer, or those of the paths named. Of what is asked for twice meanwhile the older
   * answer comes last, as it is with `hold`.
   */
  delay: number | Record<string, number>;
  /** Path to what its answers wait for. */
  hold: Record<string, Promise<unknown>>;
  /** Path to the status with which it is refused, for as many times as `times` says (always, when left out). */
  refuse: Record<string, { status: number; code?: number; message?: string; times?: number }>;
  /** Path to how many of its answers get lost, although the server has done as it was told. */
  lose: Record<string, number>;
  /** Path to how many milliseconds the server is at work when its gateway has long given up. */
  late: Record<string, number>;
  /** Cuts every connection, the open ones too. */
  down: boolean;
  /** Sends `null` for all that an answer could do without. */
  sparse: boolean;
};

export type Request = { path: string; body: any; userID?: number; authorization?: string; status: number };

/** Players ask for a video in pieces, and can't jump in one that comes whole. */
const sendFile = (reply: FastifyReply, { type, content }: Download, range = '') => {
  reply.type(type).header('accept-ranges', 'bytes');
  const [, start, end] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? [];
  if (!start) return reply.send(content);
  const bytes = Buffer.from(content);
  const piece = bytes.subarray(Number(start), end ? Number(end) + 1 : undefined);
  const place = `bytes ${start}-${Number(start) + piece.length - 1}/${bytes.length}`;
  return reply.code(206).header('content-range', place).send(piece);
};

/** Passes on what each side says, from its first word. */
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

/** What only asks is called so. */
const isRead = (name: string) => /\/get\w*$/i.test(name);

const version = /^v[\w.]+\/|^apims\//;

/** The server takes paths in any letter case, with and without slashes at their ends. */
const plain = (path: string) => path.replace(/^\/+|\/+$/g, '').toLowerCase();
const handlers = new Map(Object.entries(api).map(([path, handler]) => [plain(path), handler]));
/** What a test has told of this path, in whichever of these forms. */
const toldOf = <Fault>(faults: Record<string, Fault>, name: string) =>
  Object.entries(faults).find(([path]) => plain(path) === plain(name))?.[1];

/** A stand-in for the business's server, with a business of its own that lives as long as it does. */
export async function startSandbox({
  port = 0,
  app,
  os = 'ios',
  bundleId = 'com.quillmoor.app',
  appType,
  hasWatch,
  // A development server would build every screen at once, and the app wait for it.
  fetchesWhenTold = app.startsWith('http'),
  clients,
  phoneOf,
}: SandboxOptions) {
  const server = Fastify({ bodyLimit: 200 * 1024 * 1024, forceCloseConnections: true });
  const { business, tokens, sockets, pushes } = phoneOf ?? open(clients);
  /** Every request so far, oldest first, so that a test can ask what the server was told. */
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

  const refuseAsTold = (name: string) => {
    const fault = toldOf(faults.refuse, name);
    if (!fault || fault.times === 0) return;
    if (fault.times) fault.times -= 1;
    throw new Refusal(fault.status, fault.message ?? 'Refused by the test', fault.code);
  };

  /** As a gateway answers when its time is up. Browsers send a request once more whose connection is cut. */
  const loseAsTold = (name: string) => {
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
    refuseAsTold(name);
    return handle(request, name);
  };

  /** The gateway answers at once, so that no test waits for its patience to end. */
  const answerInTime = async (request: FastifyRequest, name: string) => {
    const late = toldOf(faults.late, name);
    if (!late) return answer(request, name);
    setTimeout(() => answer(request, name).catch((error) => console.error(`${name}, late:`, error)), late).unref();
    throw new Refusal(504, 'Given up by the test');
  };

  const serve = async (request: FastifyRequest, reply: FastifyReply) => {
    const { '*': whole = '' } = request.params as { '*'?: string };
    const name = whole.replace(version, '');
    // By itself Node tells the computer's time, and not the one that a test has chosen.
    reply.header('date', new Date().toUTCString());
    const delay = typeof faults.delay === 'number' ? faults.delay : toldOf(faults.delay, name);
    const hold = toldOf(faults.hold, name);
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
      loseAsTold(name);
      note(200);
      if (result instanceof Download) return sendFile(reply, result, request.headers.range);
      return reply.send((faults.sparse ? toSparse(result) : result) ?? { code: 0 });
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

  /** Signs a demo account in without a password, for looking around and for tests that aren't about signing in. */
  server.get('/_enter/:key', async (request, reply) => {
    const { key } = request.params as { key: string };
    const { look } = request.query as { look?: string };
    const account = business.accounts.find((one) => one.key === key);
    if (!account) return reply.code(404).send({ message: `There is no demo account "${key}"` });
    const group = business.groups[account.groupID];
    if (look) {
      group.permission = { ...group.permission, allowTotalRedesign: look === 'redesigned' };
      // Clubs of this kind have no other look.
      if (look === 'classic' && group.addons?.featurePreset === FeaturePresets.XolConnect) {
        group.addons.featurePreset = FeaturePresets.XolComplete;
      }
    }
    const profile = business.profiles[account.id];
    const settings = business.userSettings[account.id];
    const signIn = signInOf(account, group, tokens.issue(account.id));
    return { signIn, profile, settings, groupSettings: groupSettingsFor({ business: group, profile, settings }) };
  });

  /** The page says how the app is to behave; a development server also builds any other entry of the app's folder. */
  const page = (html: string, query: unknown) => {
    const { os: told, entry, ...edition } = query as Record<string, string | undefined>;
    const type = edition.appType ?? appType;
    const settings = JSON.stringify({
      os: told === 'android' || told === 'ios' ? told : os,
      appType: type,
      // Only the clubs that take guests have an edition of their own here.
      appName: type && business.groups[business.guestSignUp.groupID].groupName,
      bundleId: edition.bundleId ?? bundleId,
      hasWatch,
      fetchesWhenTold,
    }).replaceAll('<', '\\u003c');
    return html
      .replace('<head>', `<head><script>window.quillmoorSandbox = ${settings}</script>`)
      .replace('/index.ts.bundle', `/${entry ?? 'index.ts'}.bundle`);
  };

  if (app.startsWith('http')) {
    // Over these a development server tells the page what has changed.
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
      // The page evaluates a screen's code by itself, and its stacks would say nothing of where that came from.
      return Buffer.concat([
        content,
        Buffer.from(`\n//# sourceURL=${request.protocol}://${request.host}${request.url}`),
      ]);
    });
  } else {
    const html = () => readFile(path.resolve(app, 'index.html'), 'utf8');
    const sendPage = async (request: FastifyRequest, reply: FastifyReply) =>
      reply.type('text/html').send(page(await html(), request.query));
    // Asked file by file: a route for each of the thousands costs every start a second.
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
