import { StyleSheet, View } from 'react-native';
import * as Group from '@/common/group/selectors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

const { FACEBOOK, INSTAGRAM, TWITTER, WEBSITE } = TEST_ID.CLUBS;
const { openFacebook, openInstagram, openLink, openTwitter } = externalLinks;

/** Links to the business's website and social media. */
export const ClubSocials = () => {
  const { website, facebook, twitter, instagram } = useAppSelector(Group.settings)?.socialMedia ?? {};
  const buttons: [string | undefined, string, IconDefinition, (link: string) => void, string][] = [
    [website, strings.findAClub.website, icons.farGlobe, openLink, WEBSITE],
    [facebook, 'Facebook', icons.faFacebook, openFacebook, FACEBOOK],
    [twitter, 'Twitter', icons.faXTwitter, openTwitter, TWITTER],
    [instagram, 'Instagram', icons.faInstagram, openInstagram, INSTAGRAM],
  ];
  const shown = buttons.flatMap(([link, ...rest]) => (link?.trim() ? [[link.trim(), ...rest] as const] : []));
  if (!shown.length) return null;
  return (
    <View style={styles.row}>
      {shown.map(([link, name, icon, open, testID]) => (
        <Touchable
          accessibilityLabel={name}
          key={name}
          onPress={() => open(link)}
          style={styles.button}
          testID={getTestID(testID)}
        >
          <Icon color={colorTable.colors.dark} icon={icon} />
        </Touchable>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: 8 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
