import { combineEpics } from '@/core/store/epics';
import { composeMediaEpics } from '@/feature/community/messenger/epics/compose/media';
import { openNewMessageComposeEpic } from '@/feature/community/messenger/epics/compose/open';
import { getThreadByRecipientsEpic } from '@/feature/community/messenger/epics/compose/recipients';
import { clientSearchEpics } from '@/feature/community/messenger/epics/compose/search';
import { composeSendEpics } from '@/feature/community/messenger/epics/compose/send';

/** The epics for a new message, whose recipients are selected on the same screen. */
export const composeEpics = combineEpics(
  openNewMessageComposeEpic,
  clientSearchEpics,
  getThreadByRecipientsEpic,
  composeSendEpics,
  composeMediaEpics,
);
