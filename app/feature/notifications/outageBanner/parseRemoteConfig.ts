import { rulesParser } from '@/feature/notifications/outageBanner/rulesParser';
import type { ParsedRemoteConfig, RemoteBanner } from '@/feature/notifications/outageBanner/types';
import type { RemoteValue } from '@/platform/remoteConfig/types';

const SHOW = 'banner_show_';
const CONTENTS = 'banner_contents_';

/** Converts the values of the remote configuration into banners and rules. Leaves out banners without a text. */
export const parseRemoteConfig = (values: Record<string, RemoteValue | undefined>): ParsedRemoteConfig => {
  const rules = rulesParser.safeParse(values._rules?.asString());
  const banners = Object.keys(values).flatMap((key): [string, RemoteBanner][] => {
    if (!key.startsWith(SHOW)) return [];
    const name = key.slice(SHOW.length);
    const contents = values[CONTENTS + name]?.asString();
    return contents ? [[name, { enabled: values[key]?.asBoolean() ?? false, contents }]] : [];
  });
  return {
    outageBanner: {
      enabled: values.outage_banner?.asBoolean() ?? false,
      contents: values.outage_banner_contents?.asString() ?? '',
    },
    ...(rules.success && { rules: rules.data }),
    banners: Object.fromEntries(banners),
  };
};
