import { appConstants } from '@/core/server/constants';
import { system } from '@/platform/system/system';

const { codePushVersion } = appConstants;

export const codePushText = codePushVersion && `.${codePushVersion}`;
/** The installed version and the update that came over the air since: "6.4.1.52". */
export const appVersion = system.appVersion + codePushText;
