import { appConstants } from '@/core/server/constants';
import { build } from '@/platform/build/build';
import { EnvConfig } from '@/platform/environment/environment';
import { storage } from '@/platform/storage/storage';

const isDeveloperBuild = build.deployType === 'DEV';

/** The servers that a developer build can be pointed at. Other builds hold nothing of them. */
export const endpoints =
  process.env.EXPO_PUBLIC_SANDBOX || process.env.EXPO_PUBLIC_DEPLOY_TYPE === 'DEV'
    ? [
        'quillmoor',
        'quillmoorstaging',
        'quillmoorbeta',
        'quillmoordemo',
        'quillmoorqa',
        'quillmoorload',
        'quillmoorclubs',
        'quillmoorpartners',
        ...Array.from({ length: 40 }, (_, index) => `quillmoordev${index + 1}`),
      ]
    : [];

export const getEndpoint = () => {
  const chosen = isDeveloperBuild && EnvConfig.endpoint;
  return chosen && endpoints.includes(chosen) ? chosen : build.apiEndpoint;
};

/** Counts from the next start on. */
export const setEndpoint = (name: string) => {
  if (isDeveloperBuild && endpoints.includes(name)) EnvConfig.setEndpoint(name);
};

/** Is this what developers type into the login form to choose a server? */
export const isSpecialLogin = (userName: string, password: string) =>
  isDeveloperBuild &&
  build.specialLoginName !== '' &&
  userName === build.specialLoginName &&
  password === build.specialLoginPassword;

const domain = getEndpoint();
const domainUrl = `${domain}.com`;

/** Where the app's servers are. It stays as it is while the app runs. */
export const urlScheme = {
  apiVersion: appConstants.APIVersion,
  httpScheme: 'https',
  domain,
  domainUrl,
  host: `https://api.${domainUrl}/${appConstants.APIVersion}`,
  qlUsageEndpoint: `https://api.${domainUrl}/v01`,
} as const;

export const MICROSERVICE_API_URL = `https://ms.${domainUrl}/apims`;

/** Where the server tells at once what happens. */
export const WebSocketUrl = `wss://${build.socketHost || `ws.${domainUrl}`}/v03/WebSocket/`;

/* Where the pages on which a partner's account is connected lead in the end: back to the app, to success, to failure. */
const backToApp = `${build.scheme}://`;
const partnerPage = (name: string) => `${urlScheme.qlUsageEndpoint}/${name}`;
export const mfpUrls = [backToApp, partnerPage('QLMQD_MFPSuccess'), partnerPage('QLMQD_MFPFail')];
export const nokiaHealthMateUrls = [backToApp, partnerPage('QLMQd_WithingsSuccess'), partnerPage('QLMQd_WithingsFail')];

storage.set('@QM:URL_SCHEME', JSON.stringify(urlScheme)).catch(() => undefined);
