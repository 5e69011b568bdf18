import { urlScheme } from '@/core/server/endpoints';
import type { RequestService } from '@/core/server/RequestService';
import { usagePaths } from '@/core/usage/paths';
import type { UsageParams } from '@/core/usage/types';
import { analytics } from '@/platform/analytics/analytics';

/** Sends usage events to the analytics service, and a few of them to the app's own server. */
export class QlUsageService {
  constructor(private readonly requestService: RequestService) {}

  throwEvent(name: string, properties: UsageParams) {
    analytics.track(name, properties);
  }

  setDistinctId(userID: number) {
    // The analytics service takes the id as text here, while the `userID` property stays a number:
    // user 5 is identified as '5'.
    analytics.identify(String(userID));
  }

  setUserIdSuperProperty(userID: number) {
    // Registered properties are attached to later events, so this also covers events that don't
    // pass a user themselves.
    analytics.register({ userID });
  }

  setGroupIdSuperProperty(accountID: number) {
    // The app's group is called `accountID` in events; `throwEvent` receives it under the same
    // name.
    analytics.register({ accountID });
  }

  setXolSuperProperties(properties: { configAppType: string; whiteLabelAppType: string; bundleID: string }) {
    analytics.register(properties);
  }

  setUserProfileData(userID: number, appVersion: string) {
    analytics.setProfile({ userID, appVersion });
  }

  forgetUser() {
    // Drops the identity together with the registered properties, so those that should outlive a
    // sign-out must be registered again.
    analytics.reset();
  }

  throwEventQMServer(userID: number, event: string, platform: string, properties: UsageParams, label?: string) {
    // Returns the stream to the caller, which subscribes and handles a failure. `baseURL` directs
    // this request to the usage endpoint.
    return this.requestService.sendOnce$({
      baseURL: urlScheme.qlUsageEndpoint,
      url: usagePaths.throwEvent,
      body: { userID, event, platform, properties, label },
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    QlUsageService: QlUsageService;
  }
}
