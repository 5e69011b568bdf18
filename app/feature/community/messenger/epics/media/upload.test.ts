import { of } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { uploadMessengerMedia } from '@/feature/community/messenger/actions/media';
import { editMessage } from '@/feature/community/messenger/actions/sending';
import { uploadMediaEpics } from '@/feature/community/messenger/epics/media/upload';
import { message, user } from '@/feature/community/messenger/testing/messages';
import { startMessenger } from '@/feature/community/messenger/testing/startMessenger';

const toThread = { threadId: 8 };
const toSeveral = { massMessage: { recipients: [11, 12], conversationType: 'single' } };

test.each([
  ['arrived with its text', toThread, 'Lunches', { uploads: 0, edits: 0 }],
  ['arrived before it got the text of a removed photo', toThread, '', { uploads: 0, edits: 1 }],
  ['was sent to several clients, and arrived with its text', toSeveral, 'Lunches', { uploads: 0, edits: 0 }],
  // The text can't be added to the messages of several clients. So the photo is sent again with it.
  ['was sent to several clients, and got its text later', toSeveral, '', { uploads: 1, edits: 0 }],
])('the retry of a photo keeps its text if the photo %s', async (_what, target, body, expected) => {
  const sentTime = dayjs.utc().format('YYYY-MM-DDTHH:mm:ss');
  const details = { uploadIdentifier: 'a' };
  const attachment = { id: 60, fileName: '1.jpg', metaData: { detailInfo: details } };
  const arrived = message(3, { sender: user(people.trainer.profile.id), sentTime, body, attachment });
  const uploadFile$ = jest.fn(() => of({ id: 61, messageID: 4 }));
  const app = startMessenger({
    epic: uploadMediaEpics,
    answer: (operation) => ({
      data: operation === 'getThread' ? { thread: { threadID: 8 } } : { messages: [arrived] },
    }),
    services: {
      fileService: { uploadFile$, isUploadProgressAction: () => false } as any,
      InfoBlock: { showSentBlock: () => undefined } as any,
      NavigationService: { selectors: { currentScreenKey: () => undefined } } as any,
    },
    slices: { uploader: { queue: [] } as any },
  });
  const fileInfo = { ...target, sentTime, notes: 'Lunches', mediaData: { fileName: '1.jpg' }, metaData: { details } };
  await app.send(uploadMessengerMedia({ id: 1, type: 'messengerV4', progress: 0, failed: false, fileInfo }));
  expect({ uploads: uploadFile$.mock.calls.length, edits: app.seen.filter(editMessage.match).length }).toEqual(
    expected,
  );
});
