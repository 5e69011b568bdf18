import { parseRemoteConfig } from '@/feature/notifications/outageBanner/parseRemoteConfig';

const parse = (values: Record<string, string>) =>
  parseRemoteConfig(
    Object.fromEntries(
      Object.entries(values).map(([key, text]) => [key, { asBoolean: () => text === 'true', asString: () => text }]),
    ),
  );
const off = { enabled: false, contents: '' };

test.each([
  ['an empty configuration', {}, { outageBanner: off, banners: {} }],
  ['an outage without a text', { outage_banner: 'true' }, { outageBanner: { ...off, enabled: true }, banners: {} }],
  ['rules', { _rules: '{"since":3}' }, { outageBanner: off, rules: { since: 3 }, banners: {} }],
  ['rules that aren’t an object', { _rules: '[3]' }, { outageBanner: off, banners: {} }],
  ['rules with invalid JSON', { _rules: '{since' }, { outageBanner: off, banners: {} }],
  [
    'complete and incomplete banners',
    {
      banner_contents_Sync: 'Steps come late.',
      banner_show_Sync: 'true',
      banner_show_sale: 'false',
      banner_contents_sale: 'Soon',
      banner_show_mute: 'true',
      banner_contents_mute: '',
      banner_contents_unswitched: 'Hello',
      other: 'true',
    },
    {
      outageBanner: off,
      banners: { Sync: { enabled: true, contents: 'Steps come late.' }, sale: { enabled: false, contents: 'Soon' } },
    },
  ],
])('%s', (_what, values, parsed) => {
  expect(parse(values as Record<string, string>)).toEqual(parsed);
});
