import { accountEpics } from '@/common/user/requests/epics/accounts';
import { clientListEpics } from '@/common/user/requests/epics/clientList';
import { profileEpics } from '@/common/user/requests/epics/profiles';
import { settingsEpics } from '@/common/user/requests/epics/settings';
import { combineEpics } from '@/core/store/epics';

/** The epics for requests about users. */
export const userEpics = combineEpics(profileEpics, settingsEpics, clientListEpics, accountEpics);
