import { StyleSheet, View } from 'react-native';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { ListItem } from '@/ui/list/ListItem';
import { SelectableItem } from '@/ui/list/SelectableItem';

type Props = { text: string; profileIconUrl?: string; selected?: boolean; onPress?: () => void };

/** The row of a person in a list of choices. */
export const SelectableProfileItem = ({ text, profileIconUrl, selected, onPress }: Props) => (
  <SelectableItem
    accessibilityRole="radio"
    iconComponent={
      <View style={styles.picture}>
        <ProfilePicture profileIconUrl={profileIconUrl} />
      </View>
    }
    onPress={onPress}
    selected={selected}
    size={ListItem.Size.Medium}
    text={text}
  />
);

const styles = StyleSheet.create({ picture: { marginRight: 12 } });
