import { firstValueFrom } from 'rxjs';
import { selectors } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import type { FileService } from '@/core/files/fileService';
import { reach } from '@/core/server/reach';
import { isUnshownMessage, readMessage, readTexts } from '@/feature/notifications/pushes/payloads';
import type { PushRecord } from '@/feature/notifications/pushes/types';
import { randomUUID } from '@/platform/files/names';
import { notifications } from '@/platform/notifications/notifications';
import type { Push } from '@/platform/notifications/types';

const messageOf = (data: Push['data']): PushRecord => {
  try {
    return readMessage(data);
  } catch {
    return {};
  }
};

/** True if the conversation of this push is open on the screen. */
export const isOnScreen = ({ data }: Push) => {
  const { threadID, userGroupID } = messageOf(data);
  const { threadId, groupId } = selectors.currentScreenParams() ?? {};
  if (!threadID || threadId !== threadID) return false;
  const name = selectors.currentScreenName();
  return userGroupID
    ? name === RouteNames.GroupThreadV4 && groupId === userGroupID
    : name === RouteNames.MessengerThreadV4;
};

type Files = Pick<FileService, 'getUrl$'>;
const pictureOf = async ({ imageID }: PushRecord, files: Files) => {
  if (!imageID) return;
  const { url } = await firstValueFrom(files.getUrl$(imageID));
  return reach(url);
};

/** Shows a push that the phone doesn't show by itself. Does nothing if the push has no text. */
export const displayPush = async ({ title = '', body = '', category, data }: Push, files: Files) => {
  const texts = isUnshownMessage(data) ? readTexts(data) : { title, body };
  if (!texts.title && !texts.body) return;
  const message = messageOf(data);
  const picture = await pictureOf(message, files).catch(() => undefined);
  // Uses the message's id for the notification, so that a push that arrives twice is shown only once.
  const id = message.messageID ? `message-${message.messageID}` : randomUUID();
  await notifications.show({ ...texts, id, category, data, picture });
};
