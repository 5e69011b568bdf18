import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { clientImages } from '@/feature/people/clients/images';
import type { ClientListItem } from '@/feature/people/clients/types/clientList';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = ClientListItem & { onPress: (id: number) => void };

/** The row of a client, with the time of the last sign-in if it is known. */
export const ClientItem = memo(({ id, name, profileIconUrl, latestSignedIn, onPress }: Props) => (
  <ListTouchable onPress={() => onPress(id)} testID={getTestID(TEST_ID.CLIENTS.CLIENT_ITEM, name)}>
    <ListItem size={ListItem.Size.Medium}>
      <View style={styles.row}>
        <ProfilePicture profileIconUrl={profileIconUrl} />
        <View style={styles.texts}>
          <ListTitle>{name}</ListTitle>
          {latestSignedIn ? (
            <View style={styles.line}>
              <Image source={clientImages.seen} style={styles.seen} />
              <AnimatedLabel numberOfLines={1} style={styles.signIn}>
                {latestSignedIn}
              </AnimatedLabel>
            </View>
          ) : null}
        </View>
      </View>
    </ListItem>
  </ListTouchable>
));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, marginLeft: 12 },
  line: { flexDirection: 'row', alignItems: 'center' },
  seen: { width: 14, height: 14, marginRight: 4 },
  signIn: { flexShrink: 1, color: colorTable.colors.gray3, fontSize: 13 },
});
