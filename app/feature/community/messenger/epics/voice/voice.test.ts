/*
 * Runs the voice message epics in a started messenger against a fake server and checks what is
 * requested, stored and deleted. A test chooses the server's answers with `start`, sends actions
 * through `app.send`, and then reads the request bodies, the state and the actions that were seen.
 * Adding an operation to `broken` makes it fail, and clearing the set lifts this, so one test can
 * cover an attempt and its retry. Some tests send to a known thread, others from a new message,
 * whose thread must first be found or created.
 */
import { of } from 'rxjs';
import { navigateBack, replaceTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { people } from '@/common/testing/people';
import { FileService } from '@/core/files/fileService';
import { showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { combineEpics } from '@/core/store/epics';
import { addSelectedClient, selectedThreadId, updateSendType } from '@/feature/community/messenger/actions/compose';
import { retrySendVoiceMessage, sendVoiceMessage } from '@/feature/community/messenger/actions/media';
import { openThreadEpics } from '@/feature/community/messenger/epics/threads/open';
import { voiceMessageEpics } from '@/feature/community/messenger/epics/voice/voice';
import { message, user } from '@/feature/community/messenger/testing/messages';
import { startMessenger } from '@/feature/community/messenger/testing/startMessenger';
import { threadKey } from '@/feature/community/messenger/threadKey';
import { files } from '@/platform/files/files';

const removed = jest.spyOn(files, 'remove').mockResolvedValue(undefined);
// `mockClear` forgets the calls but keeps the resolved value. Without it, a deletion in one test
// would break later checks that the file was kept.
beforeEach(() => removed.mockClear());

const FILE = 'file:///cache/taken/voice.mp4';
/**
 * These answers belong together: 60 is the id of the uploaded file and also the attachment of
 * message 9, and 30 is the thread that `createThread` returns. An operation without an answer gets
 * an empty object.
 */
const answers: Record<string, object> = {
  getVoiceMessageUploadUrl: { id: 60, uploadUrl: 'https://storage.test/60' },
  finishVoiceMessageUpload: { messageID: 9 },
  getMessage: message(9, { attachment: { id: 60, contentType: 'audio/mp4', fileToken: 'x' } }),
  createThread: { threadsID: 30 },
};

/** Starts the messenger. The server refuses all operations that are in `broken`. */
const start = (more: Record<string, object> = {}) => {
  // Read at each request, so a test can change it while the app is running.
  const broken = new Set<string>();
  const asked: Record<string, object[]> = {};
  const fileService = new FileService(new RequestService('https://api.test'));
  // Must emit a value, because `upload$` passes on the file's id only when this observable emits.
  // An empty one would complete without an id.
  const upload = jest.spyOn(fileService, 'uploadFileToPresignedURL$').mockReturnValue(of('') as any);
  const app = startMessenger({
    epic: combineEpics(voiceMessageEpics, openThreadEpics),
    answer: (operation, body) => {
      // Stored before the refusal is decided, so requests that fail are counted too.
      asked[operation] = [...(asked[operation] ?? []), body];
      return broken.has(operation) ? { status: 500 } : { data: { ...answers, ...more }[operation] ?? {} };
    },
    services: {
      fileService,
      NavigationService: {
        selectors: {
          currentScreenName: () => RouteNames.NewMessageCompose,
          // Thread 7 has a route of its own here, unlike the threads 20 and 30 that later tests
          // use.
          getSnapshot: () => ({ routes: [{ key: threadKey(7) }] }),
        } as any,
      },
    },
  });
  return {
    ...app,
    broken,
    upload,
    messenger: () => app.state().messengerV4,
    asked: (operation: string) => asked[operation] ?? [],
  };
};

test('a recording is visible at once, is uploaded, and its file is deleted once the server has created the message', async () => {
  const app = start();
  await app.send(sendVoiceMessage(7, FILE, 2500));
  // The action has milliseconds and the server gets seconds: 2500 becomes 2.5.
  expect(app.asked('getVoiceMessageUploadUrl')).toEqual([{ threadID: 7, metaData: { amplitudes: [], duration: 2.5 } }]);
  expect(app.upload).toHaveBeenCalledWith({ url: 'https://storage.test/60', filePath: FILE });
  expect(app.asked('finishVoiceMessageUpload')).toEqual([{ fileID: 60, threadID: 7 }]);
  const { messages, lastMessage } = app.messenger();
  // 9 has taken the place of the local id in the thread. If it were added as another message, two
  // ids would be listed.
  expect([messages.thread[7].messages, lastMessage.byThreadId[7]]).toEqual([[9], 9]);
  expect(messages.message[9]).toMatchObject({ body: 'Audio Message', attachment: 60 });
  // The server's attachment comes without a duration here, so 2.5 must have been kept from the
  // local message.
  expect(messages.attachment[60]).toMatchObject({ fileToken: 'x', metaData: { detailInfo: { duration: 2.5 } } });
  expect(removed).toHaveBeenCalledWith(FILE);
});

test('a failed recording keeps its file and can be sent again, and one that has arrived is never sent twice', async () => {
  const app = start();
  app.broken.add('finishVoiceMessageUpload');
  await app.send(sendVoiceMessage(7, FILE, 2500));
  const [localId] = app.messenger().messages.thread[7].messages;
  expect(app.messenger().sending.messages[localId]).toEqual({ sending: false, sendFailed: true });
  expect(removed).not.toHaveBeenCalled();

  app.broken.clear();
  // The message has arrived. Only the request for its details fails.
  app.broken.add('getMessage');
  // The second retry sends nothing, so the two requests are the failed one and that of the first
  // retry. `getMessages` is answered with an empty object, so this retry finds no message for the
  // file and uploads the recording again.
  await app.send(retrySendVoiceMessage(localId), retrySendVoiceMessage(localId));
  expect(app.asked('finishVoiceMessageUpload')).toHaveLength(2);
  expect(app.messenger().messages.thread[7].messages).toEqual([9]);
  expect(app.messenger().sending.messages[localId]).toEqual({ sending: false, sendFailed: false });
  // The file is deleted only after the details have been loaded, and that request was refused.
  expect(removed).not.toHaveBeenCalled();
});

test.each([
  ['a recording', [], sendVoiceMessage(7, FILE, 2500), 'finishVoiceMessageUpload'],
  [
    'a recording for several clients',
    [addSelectedClient({ id: 1 }), addSelectedClient({ id: 2 })],
    sendVoiceMessage(undefined, FILE, 2500),
    'finishVoiceMessageMassUpload',
  ],
])('%s whose response was lost is found by its file, and isn’t sent again', async (_, choosing, sending, operation) => {
  const arrived = message(9, {
    sender: user(people.trainer.profile.id),
    sentTime: '2999-01-01T00:00:00',
    attachment: { id: 60, contentType: 'audio/mp4' },
  });
  const app = start({ getMessages: { messages: [arrived], total: 1 } });
  // Refusing `getMessages` too keeps the message from being found during the first attempt. Once
  // both refusals are lifted, the next attempt can find file 60 in message 9.
  app.broken.add(operation).add('getMessages');
  await app.send(...choosing, sending);
  app.broken.clear();
  // Only the recording for thread 7 has a local message that can be retried. For several clients
  // there is none in this thread, so the same action is sent once more.
  const [localId] = app.messenger().messages.thread[7]?.messages ?? [];
  await app.send(localId ? retrySendVoiceMessage(localId) : sending);
  expect(app.asked(operation)).toHaveLength(1);
  if (localId) expect(app.messenger().messages.thread[7].messages).toEqual([9]);
  else expect(app.messenger().newMessageCompose.selectedClients).toEqual([]);
});

// The request itself succeeds here, but its answer has no `messageID`. The local message must then
// stay, with its file, so that a retry is possible.
test('a voice message without an id from the server counts as failed', async () => {
  const app = start({ finishVoiceMessageUpload: {} });
  await app.send(sendVoiceMessage(7, FILE, 2500));
  const [localId] = app.messenger().messages.thread[7].messages;
  expect(app.messenger().sending.messages[localId]).toMatchObject({ sendFailed: true });
  expect(removed).not.toHaveBeenCalled();
});

const group = { recipients: [1, 2, 3], subject: 'Group PM', threadType: 'otherThread' };
const main = { recipients: [1], subject: 'Main PM', threadType: 'mainThread' };
// `thread` is what the server finds for the recipients, and `created` is the expected request for
// a new thread, or `undefined` if there must be none.
test.each([
  ['three alone', [1, 2, 3], 'single', undefined, main],
  ['three together', [1, 2, 3], 'group', undefined, group],
  ['one without a thread', [1], 'single', undefined, main],
  ['one with a thread', [1], 'single', { threadID: 20 }, undefined],
] as const)('a first voice message reaches %s', async (_, clients, sendType, thread, created) => {
  const app = start({ getThread: { thread } });
  await app.send(...clients.map((id) => addSelectedClient({ id })), updateSendType(sendType));
  await app.send(sendVoiceMessage(undefined, FILE, 2500));
  expect(app.asked('createThread')).toMatchObject(created ? [created] : []);
  // Several clients who are written to separately need the mass upload. For the clients 1, 2 and
  // 3, the thread is created for client 1 alone, who is the primary recipient, and 2 and 3 are
  // secondary ones.
  const isMass = clients.length > 1 && sendType === 'single';
  const threadID = thread?.threadID ?? 30;
  expect(app.asked('finishVoiceMessageMassUpload')).toEqual(
    isMass ? [{ threadID, fileID: 60, primaryRecipientID: 1, secondaryRecipientIDs: [2, 3] }] : [],
  );
  expect(app.asked('finishVoiceMessageUpload')).toEqual(isMass ? [] : [{ threadID, fileID: 60 }]);
  const moves = app.seen.filter((action) => navigateBack.match(action) || replaceTo.match(action));
  // Exactly one navigation is expected. After a mass upload there is no single thread to open, so
  // the app goes back, without params. Otherwise the thread replaces the current screen.
  expect(moves.map(({ payload }) => payload?.params)).toEqual([isMass ? undefined : { threadId: threadID }]);
  expect(app.messenger().newMessageCompose.selectedClients).toEqual([]);
});

test('a voice message to clients who already have a thread opens this thread', async () => {
  const app = start();
  // The thread's id is known, so the recording is sent to thread 20 directly and isn't turned into
  // a first voice message.
  await app.send(addSelectedClient({ id: 1 }), selectedThreadId(20), sendVoiceMessage(20, FILE, 2500));
  expect(app.asked('finishVoiceMessageUpload')).toEqual([{ threadID: 20, fileID: 60 }]);
  expect(app.seen.filter(replaceTo.match).map(({ payload }) => payload.params)).toEqual([{ threadId: 20 }]);
  expect(app.messenger().newMessageCompose.selectedClients).toEqual([]);
});

test.each(['createThread', 'finishVoiceMessageMassUpload'])(
  'if %s fails, a new voice message shows an error and can be sent again',
  async (operation) => {
    const app = start();
    app.broken.add(operation);
    await app.send(addSelectedClient({ id: 1 }), addSelectedClient({ id: 2 }), sendVoiceMessage(undefined, FILE, 2500));
    expect(app.seen.filter(showInfo.match).map(({ payload }: any) => payload.message)).toEqual([
      'There is no confirmation that your voice message was sent. Please try again.',
    ]);
    // Two empty objects match any two clients, so this checks that neither has been dropped. The
    // next attempt needs both.
    expect(app.messenger().newMessageCompose).toMatchObject({ sending: 'failed', selectedClients: [{}, {}] });
    app.broken.clear();
    await app.send(sendVoiceMessage(undefined, FILE, 2500));
    expect(app.messenger().newMessageCompose.selectedClients).toEqual([]);
  },
);
