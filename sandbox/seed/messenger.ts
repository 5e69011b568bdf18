/*
 * Builds the messenger's threads: generated talks between trainers and clients, hand-written demo
 * conversations and one thread for each user group. Conversations are first written as `Line`
 * lists with pauses, and `begin` turns them into stored messages with ids and times, counting back
 * from the last message. Random-looking choices come from `lot` with fixed numbers, while times
 * are relative to now. At the end, `noteLatest` copies message times into client profiles, so it
 * must run after the threads exist. Profiles, files and user groups have to be seeded before.
 */
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { ClientRole } from '@/common/user/types';
import {
  type AutoPostInfo,
  type ExternalAppointmentInfo,
  type LinkInfo,
  MessageSubjects,
  ThreadType,
} from '@/feature/community/messenger/types';
import type { Business, Seed } from '../business';
import { drawDish } from '../dish';
import { drawPdf } from './attachments';
import { dishes } from './dishes';
import { lot, pick } from './form';
import { reminders, talks } from './talks';

declare module '../business' {
  interface Business {
    /** All threads by id. A group's thread uses the members and unread counts of the group. */
    threads: Map<number, SandboxThread>;
    /**
     * The last id used. `begin` increments it before reading, so with a start of 40_000 the first
     * message is 40_001. `nextReactionID` works the same way.
     */
    nextMessageID: number;
    nextReactionID: number;
    /** The messages that members have reported. */
    messageReports: { messageID: number; reason: string; userID: number }[];
  }
}

export type SandboxThread = {
  id: number;
  threadType: ThreadType;
  subject?: string;
  members: number[];
  /** The group to which the thread belongs. */
  userGroupID?: number;
  archivedBy: number[];
  /** The number of unread messages, by user id. */
  unread: Record<number, number>;
  /** The oldest message comes first. */
  messages: SandboxMessage[];
};

/**
 * The optional fields tell what a message carries besides its text. `body` is always present, and
 * `begin` makes it empty for a line without text, such as a photo alone.
 */
export type SandboxMessage = {
  id: number;
  sender: number;
  /** The time in milliseconds. */
  sent: number;
  body: string;
  file?: MessageFile;
  workoutID?: number;
  product?: { planID: number; couponID?: string | null };
  appointmentTypeID?: number;
  /** An appointment in the club's own system. */
  externalAppointmentInfo?: ExternalAppointmentInfo;
  linkInfo?: LinkInfo;
  autoPostInfo?: AutoPostInfo;
  reactions: { id: number; reaction: string; userID: number }[];
};

/** A file in a message. `id` is the id of the stored file. */
export type MessageFile = {
  id: number;
  contentType: string;
  fileName: string;
  image?: { width: number; height: number };
  uploadIdentifier?: string;
  duration?: number;
};

const idOf = ({ profile }: { profile: { id: number } }) => profile.id;
/**
 * The names are matched by position, so this list and the array of people below must keep the same
 * order.
 */
const [olive, tara, clara, ben, mia, paul] = [
  people.owner,
  people.trainer,
  people.fullClient,
  people.basicClient,
  people.clubClient,
  people.prospect,
].map(idOf);
const COACH_OF_THE_CLUB = 23;

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

// Files

/** Adds a file. Its content is created at the first request, because each test starts its own sandbox. */
const keepFile = (business: Business, type: string, make: () => Buffer, data: object = {}) => {
  // `push` returns the new length, which serves as the file's id, counted from 1. The getter calls
  // `make` on first access and keeps the result, and the setter lets other content replace it.
  // Copying the record with a spread would call the getter and create the content at once.
  let content: Buffer | undefined;
  return business.files.push({
    type,
    get content() {
      content ??= make();
      return content;
    },
    set content(next) {
      content = next;
    },
    modified: Date.now(),
    data: { attachTo: 0, attachType: 'messageAttachment', ...data },
  });
};
/**
 * Returns a function instead of the content, so the disk is read only when `keepFile` or `voiceOf`
 * calls it.
 */
const read = (name: string) => () => readFileSync(path.join(__dirname, '..', name));

const photoOf = (business: Business, index: number, uploadIdentifier?: string): MessageFile => {
  // The index wraps around the list of dishes, so a number beyond its end still finds a dish.
  // Photos with the same `uploadIdentifier` belong to one upload, as the three of 'week' in
  // `withClara` do.
  const all = Object.values(dishes).flat();
  const dish = all[index % all.length];
  const id = keepFile(business, 'image/png', () => drawDish(dish.name, dish, index));
  const fileName = `${dish.name}.png`;
  return { id, contentType: 'image/png', fileName, image: { width: 400, height: 400 }, uploadIdentifier };
};
const videoOf = (business: Business): MessageFile => {
  // The thumbnail is stored first because the video's data refers to it by id.
  const thumbnail = keepFile(business, 'image/png', read('files/jumpingJacks.png'));
  const id = keepFile(business, 'video/mp4', read('files/jumpingJacks.mp4'), { thumbnail });
  return { id, contentType: 'video/mp4', fileName: 'Jumping jacks.mp4', image: { width: 640, height: 360 } };
};
const documentOf = (business: Business): MessageFile => {
  const lines = ['Race week', 'Mon: rest', 'Tue: 5 km easy, 4 strides', 'Thu: 3 km easy', 'Sat: 10 km race'];
  const id = keepFile(business, 'application/pdf', () => drawPdf(lines));
  return { id, contentType: 'application/pdf', fileName: 'Race week.pdf' };
};
/**
 * Returns a voice message: "Alright, let's do this! Running, for thirty minutes." MP3 files can be joined without conversion.
 */
const voiceOf = (business: Business): MessageFile => {
  const clips = ['alright_female', 'female_exercise_137', 'for_30_min_female'].map((name) =>
    read(`../app/assets/sounds/voices/${name}.mp3`),
  );
  const id = keepFile(business, 'audio/mpeg', () => Buffer.concat(clips.map((clip) => clip())));
  return { id, contentType: 'audio/mp4', fileName: 'voiceMessage', duration: 3.4 };
};

// Old messages

type Line = Partial<Omit<SandboxMessage, 'id' | 'sent' | 'reactions'>> & {
  sender: number;
  /** The minutes since the previous message. */
  after?: number;
  /** The reactions, each with the user who added it. */
  reactions?: [userID: number, reaction: string][];
};

/** Generates conversations of several days. `last` selects the last one. */
const chat = (coach: number, client: number, count: number, last: number): Line[] =>
  Array.from({ length: count }, (_, index) => talks[(last + (count - 1 - index) * 11) % talks.length]).flatMap(
    (talk, index) => {
      // The coach has the even turns and the client the odd ones. Empty texts are removed only
      // after the senders are set, so a talk that starts with an empty text is opened by the
      // client.
      const lines = talk.map((body, turn) => ({ sender: turn % 2 ? client : coach, body })).filter(({ body }) => body);
      // The first line of a talk comes one to three days after the previous talk, later lines
      // after minutes. Squaring favours short pauses: a lot of 0.2 gives 2 + 4 = 6 minutes, 0.9
      // gives 2 + 73 = 75.
      const pauseBefore = (turn: number) =>
        turn ? 2 + Math.round(lot(last, index, turn) ** 2 * 90) : 60 * 24 * (1 + Math.round(lot(last, index) * 2));
      return lines.map((line, turn) => ({ ...line, after: pauseBefore(turn) }));
    },
  );

/** Moves times at night to the late evening before. */
const beforeNight = (time: number) => {
  // Hours before 7 land between 21:00 and 22:00 of the previous day: 02:30 goes back 2 + 3 hours
  // to 21:30. A time is never moved later, which keeps the messages in order when `begin` counts
  // backwards.
  const hour = dayjs(time).hour();
  return hour < 7 ? time - (hour + 3) * 60 * MINUTE : time;
};

type Begun = Pick<SandboxThread, 'id' | 'members'> & Partial<SandboxThread>;
const begin = (business: Business, thread: Begun, lines: Line[], lastSent: number) => {
  // Each `after` is the gap before its own line, so the walk goes from the end and leaves out the
  // first line, whose `after` has no effect here. In the `race` talk, with gaps of 25 and 4, the
  // messages lie 29, 4 and 0 minutes before `lastSent`. `lastSent` itself is not moved out of the
  // night; callers do that where they want it. Empty `lines` give a thread without messages.
  const times = [lastSent];
  for (const { after = 2 } of lines.slice(1).reverse()) times.unshift(beforeNight(times[0] - after * MINUTE));
  const messages = lines.map(({ after, reactions = [], body = '', ...line }, index): SandboxMessage => {
    business.nextMessageID += 1;
    return {
      ...line,
      body,
      id: business.nextMessageID,
      sent: times[index],
      reactions: reactions.map(([userID, reaction]) => {
        business.nextReactionID += 1;
        return { id: business.nextReactionID, reaction, userID };
      }),
    };
  });
  // The spread of `thread` comes after the defaults so that callers can override type, subject,
  // unread counts and archive. `messages` stands last, so the generated ones win. An existing
  // thread with the same id would be replaced.
  business.threads.set(thread.id, {
    threadType: ThreadType.MainThread,
    subject: MessageSubjects.main,
    archivedBy: [],
    unread: {},
    ...thread,
    messages,
  });
};

/** The conversation of the demo client and her trainer. It contains a message of each type. */
const withClara = (business: Business): Line[] => [
  ...chat(tara, clara, 24, 3),
  { sender: clara, body: 'Breakfasts of this week', file: photoOf(business, 1, 'week'), after: 60 * 30 },
  { sender: clara, file: photoOf(business, 4, 'week'), after: 0 },
  { sender: clara, file: photoOf(business, 7, 'week'), after: 0 },
  { sender: tara, body: 'They look great. A little more protein in the first one?', reactions: [[clara, 'thumbsUp']] },
  { sender: tara, body: 'This is how the jumping jacks should look.', file: videoOf(business), after: 300 },
  { sender: tara, body: 'And your plan for the race week', file: documentOf(business), after: 3 },
  { sender: clara, body: 'Audio Message', file: voiceOf(business), after: 45 },
  { sender: tara, body: 'Here is tomorrow’s session.', workoutID: 302, after: 200, reactions: [[clara, 'cheer']] },
  { sender: tara, body: 'If you want to go on after the race:', product: { planID: 802 }, after: 60 * 20 },
  { sender: tara, body: 'Book a check-in whenever it suits you.', appointmentTypeID: 2, after: 5 },
  {
    sender: clara,
    body: 'Have you seen this route? https://routes.example.com/harbour-loop',
    linkInfo: {
      title: 'Harbour loop, 5 miles',
      description: 'Flat, with water all the way.',
      url: 'https://routes.example.com/harbour-loop',
    },
    after: 60 * 5,
  },
  {
    sender: tara,
    body: 'Love it, let’s run it on Saturday!',
    after: 12,
    reactions: [
      [clara, 'highFive'],
      [tara, 'confetti'],
    ],
  },
  { sender: clara, body: 'Deal. See you at nine?', after: 3 },
];

/**
 * The sunrise runners' history. The milestone line needs the cast because `source` is not a field
 * of `Line`; `begin` still copies it into the stored message along with the other fields.
 */
const inRunners = (business: Business): Line[] => [
  { sender: tara, body: 'Welcome to the Sunrise runners! We meet at the pier, Tuesdays at 6:15.' },
  { sender: 103, body: 'Count me in.', after: 40, reactions: [[tara, 'cheer']] },
  { sender: clara, body: 'Me too. Who brings the coffee?', after: 6 },
  { sender: 113, body: '@everyone Last week’s sunrise was worth it.', file: photoOf(business, 12), after: 60 * 50 },
  {
    sender: 119,
    body: 'I finished my 50th workout!',
    source: 'activity',
    autoPostInfo: { milestoneWorkout: true },
    after: 60 * 22,
    reactions: [
      [tara, 'confetti'],
      [clara, 'highFive'],
      [103, 'cheer'],
    ],
  } as Line,
  { sender: tara, body: 'Who tries this one before Tuesday?', workoutID: 332, after: 60 * 18 },
  { sender: tara, body: 'Route and packing list', file: documentOf(business), after: 2 },
  { sender: tara, body: 'For all of you who asked:', product: { planID: 801, couponID: 'RUNNERS10' }, after: 20 },
  { sender: 105, body: 'Done! My legs are jelly.', after: 60 * 7 },
];

/**
 * Adds conversations of trainers with their clients. Clients who need attention have the latest messages. A larger studio has
 * more conversations.
 */
const withClients = (business: Business) => {
  const now = Date.now();
  /**
   * The number of conversations of each trainer. It selects the last conversation, so that they differ as long as there are
   * enough.
   */
  const counts: Record<number, number> = {};
  // Counting starts at the coach's own id, so coaches begin at different talks: coach 5 gets 6,
  // then 7, then 8.
  const next = (coach: number) => {
    counts[coach] = (counts[coach] ?? coach) + 1;
    return counts[coach];
  };
  const talkWith = (coach: number, client: number, length: number) => chat(coach, client, length, next(coach));
  for (const { id, firstName, type, status, role, trainerID, latestSignedIn } of Object.values(business.profiles)) {
    // Only active clients of business 10 with a trainer and a role other than Basic or Offline get
    // a generated thread. Clara is left out because `seedMessenger` writes hers by hand.
    const isCoached = type === 'client' && status === 'active' && trainerID !== undefined;
    const isInApp = role !== ClientRole.Basic && role !== ClientRole.Offline;
    if (!isCoached || !isInApp || id === clara || business.businessOf[id] !== 10) continue;
    const lastSeen = latestSignedIn ? dayjs.utc(latestSignedIn).valueOf() : now;
    // Cubing the lot makes most conversations recent: 0.5 gives 0.125 × 60 = 7.5 days ago. The
    // last message is at least 20 minutes old and never later than the client's last sign-in, so
    // nobody seems to have written while away.
    const lastSent = beforeNight(Math.min(now - Math.round(lot(id, 41) ** 3 * 60 * DAY) - 20 * MINUTE, lastSeen));
    if (!latestSignedIn) {
      const welcome = `Welcome to Northside, ${firstName}! Have a look around, and write to me whenever you like.`;
      // The offset keeps these ids clear of the fixed ones from 5001: client 104 gets thread
      // 10104. The second thread with Tara uses 100_000 for the same reason.
      begin(business, { id: 10_000 + id, members: [trainerID, id] }, [{ sender: trainerID, body: welcome }], lastSent);
      continue;
    }
    if (role === ClientRole.FullAccessWithOneWayMessage) {
      // The negative id gives reminders a counter of their own, apart from the talks. It starts
      // below zero, hence `Math.abs`: for trainer 5 the first value is -4, which selects reminders
      // 1 and 4, each wrapped to the length of the list.
      const last = next(-trainerID);
      const lines = [last + 3, last].map((one) => ({
        sender: trainerID,
        body: reminders[Math.abs(one) % reminders.length],
        after: 60 * 24 * 9,
      }));
      begin(business, { id: 10_000 + id, members: [trainerID, id] }, lines, lastSent);
      continue;
    }
    const isWaiting = lot(id, 42) < 0.15;
    const lines = talkWith(trainerID, id, 1 + Math.round(lot(id, 43) * 3));
    // A waiting client should have the last word, so a closing line of the trainer is dropped. The
    // unread count and the archive follow from the same flag: a waiting thread is unread for the
    // trainer and is never archived.
    if (isWaiting && lines.at(-1)?.sender === trainerID) lines.pop();
    const unread: Record<number, number> = isWaiting ? { [trainerID]: 1 } : {};
    const archivedBy = !isWaiting && lot(id, 44) < 0.06 ? [trainerID] : [];
    begin(business, { id: 10_000 + id, members: [trainerID, id], unread, archivedBy }, lines, lastSent);
    // Tara also writes to clients of her colleagues.
    if (trainerID === tara || lot(id, 45) < 0.4) continue;
    // Twelve days earlier than the thread with the client's own trainer. `noteLatest` ignores this
    // thread, because Tara is not the trainer in the client's profile.
    begin(business, { id: 100_000 + id, members: [tara, id] }, talkWith(tara, id, 1), lastSent - 12 * DAY);
  }
};

/** Updates the times of the last messages in the client's profile. */
export const noteLatest = ({ profiles }: Business, { members, messages }: SandboxThread) => {
  const client = members.map((id) => profiles[id]).find((one) => one?.type === 'client');
  // Only a thread of exactly two, the client and their own trainer, counts. Group threads are
  // seeded without members, so no client is found for them.
  if (members.length !== 2 || !client?.trainerID || !members.includes(client.trainerID)) return;
  const latestOf = (userID: number) => {
    // Searching from the end finds the latest message because `messages` is in order of time.
    // Without a message from this user the result is undefined, which clears the old date in the
    // profile.
    const sent = messages.findLast(({ sender }) => sender === userID)?.sent;
    return sent && convertToUtc(sent);
  };
  client.latestMessageDate = latestOf(client.trainerID) || undefined;
  client.latestResponseDate = latestOf(client.id) || undefined;
  // A client who has written must have been signed in.
  const { latestResponseDate = '', latestSignedIn = '' } = client;
  // The dates are compared as text, so both need the same format, one that sorts by time. A client
  // who has never signed in stays that way.
  if (latestSignedIn && latestResponseDate > latestSignedIn) client.latestSignedIn = latestResponseDate;
};

export const seedMessenger: Seed = (business) => {
  business.threads = new Map();
  // The counters and the map must be set before the first `begin`, which changes them.
  business.nextMessageID = 40_000;
  business.nextReactionID = 0;
  business.messageReports = [];
  const now = Date.now();

  withClients(business);
  begin(business, { id: 5001, members: [tara, clara], unread: { [tara]: 1 } }, withClara(business), now - 8 * MINUTE);
  const race: Line[] = [
    { sender: tara, body: 'You three run the same race. Shall we share a car?' },
    { sender: 103, body: 'Good idea, I can drive.', after: 25 },
    { sender: clara, body: 'Perfect, I bring the snacks.', after: 4, reactions: [[103, 'thumbsUp']] },
  ];
  // Replaces the defaults of `begin`, which are meant for a conversation between two people.
  const ofSeveral = { threadType: ThreadType.OtherThread, subject: MessageSubjects.group };
  begin(business, { id: 5002, members: [tara, clara, 103, 113], ...ofSeveral }, race, now - 3 * DAY);
  const welcome = [{ sender: olive, body: 'Welcome to Northside! Ask at the front desk whenever you need anything.' }];
  begin(business, { id: 5003, members: [olive, ben], unread: { [ben]: 1 } }, welcome, now - 9 * DAY);
  begin(
    business,
    { id: 5004, members: [COACH_OF_THE_CLUB, mia], unread: { [mia]: 1 } },
    [...chat(COACH_OF_THE_CLUB, mia, 5, 8), { sender: COACH_OF_THE_CLUB, body: 'See you at the pool tomorrow!' }],
    now - 50 * MINUTE,
  );
  begin(
    business,
    { id: 5005, members: [COACH_OF_THE_CLUB, paul] },
    [{ sender: COACH_OF_THE_CLUB, body: 'How do you like your first days at the club?' }],
    now - DAY,
  );

  const histories: Record<number, Line[]> = {
    1: inRunners(business),
    4: [{ sender: olive, body: 'The new challenge begins on Monday. Bring a friend!' }],
    6: [{ sender: COACH_OF_THE_CLUB, body: 'The sea is fresh this week. Wetsuits recommended.' }],
  };
  // Groups without a history still get a thread, just an empty one. The members stay empty here
  // because they are read from the group.
  for (const group of business.userGroups) {
    const lines = histories[group.id] ?? [];
    const lastSent = beforeNight(now - pick([3, 20, 50], group.id) * 60 * MINUTE);
    const ofGroup = { threadType: ThreadType.UserGroupThread, subject: group.name, userGroupID: group.id };
    begin(business, { id: group.threadID, members: [], ...ofGroup }, lines, lastSent);
  }
  // Runs last, since `withClients` reads `latestSignedIn` to place its messages and this step may
  // move that date forward.
  for (const thread of business.threads.values()) noteLatest(business, thread);
};
