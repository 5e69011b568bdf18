import { appConstants } from '@/core/server/constants';
import { system } from '@/platform/system/system';

const { codePushVersion } = appConstants;

export const codePushText = codePushVersion && `.${codePushVersion}`;
/** The installed version, followed by that of the last over-the-air update, such as "6.4.1.52". */
export const appVersion = system.appVersion + codePushText;
