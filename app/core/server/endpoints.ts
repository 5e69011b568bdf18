import { appConstants } from '@/core/server/constants';
import { build } from '@/platform/build/build';
import { EnvConfig } from '@/platform/environment/environment';
import { storage } from '@/platform/storage/storage';

const isDeveloperBuild = build.deployType === 'DEV';

/** The servers that developers can choose. Other builds don't contain this list. */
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

/** Stores the servers that a developer has chosen. The app uses them after its next start. */
export const setEndpoint = (name: string) => {
  if (isDeveloperBuild && endpoints.includes(name)) EnvConfig.setEndpoint(name);
};

/** True for the special user name and password with which developers choose a server in the login form. */
export const isSpecialLogin = (userName: string, password: string) =>
  isDeveloperBuild &&
  build.specialLoginName !== '' &&
  userName === build.specialLoginName &&
  password === build.specialLoginPassword;

const domain = getEndpoint();
const domainUrl = `${domain}.com`;

/** The addresses of the app's servers. They don't change while the app runs. */
export const urlScheme = {
  apiVersion: appConstants.APIVersion,
  httpScheme: 'https',
  domain,
  domainUrl,
  host: `https://api.${domainUrl}/${appConstants.APIVersion}`,
  qlUsageEndpoint: `https://api.${domainUrl}/v01`,
} as const;

export const MICROSERVICE_API_URL = `https://ms.${domainUrl}/apims`;

/** The web socket over which the server reports events immediately. */
export const WebSocketUrl = `wss://${build.socketHost || `ws.${domainUrl}`}/v03/WebSocket/`;

const backToApp = `${build.scheme}://`;
const partnerPage = (name: string) => `${urlScheme.qlUsageEndpoint}/${name}`;
/* Each list contains the addresses to which a partner company's sign-in page can lead: the app, success, failure. */
export const mfpUrls = [backToApp, partnerPage('QLMQD_MFPSuccess'), partnerPage('QLMQD_MFPFail')];
export const nokiaHealthMateUrls = [backToApp, partnerPage('QLMQd_WithingsSuccess'), partnerPage('QLMQd_WithingsFail')];

storage.set('@QM:URL_SCHEME', JSON.stringify(urlScheme)).catch(() => undefined);
