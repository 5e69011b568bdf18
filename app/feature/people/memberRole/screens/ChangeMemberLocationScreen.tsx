import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { getUserLocations } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import type { BusinessLocation } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { toLocationChoice } from '@/feature/people/memberRole/assignment';
import { SaveHeader } from '@/feature/people/memberRole/components/SaveHeader';
import { profileImages } from '@/feature/people/profile/images';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { FlatList } from '@/ui/screen/FlatList';

/** Lets the user pick one of the business's locations. */
export function ChangeMemberLocationScreen({ route: { params } }: ScreenProps<'ChangeClientLocation'>) {
  const { from, form } = params;
  const dispatch = useDispatch();
  const all = useAppSelector(User.getUserLocations);
  const [chosen, setChosen] = useState(params.location?.id);
  // A new client can't start at a closed location.
  const locations = from === RouteNames.AddClient ? all.filter(({ isActive }) => isActive) : all;
  const isAbsent = all.length === 0;
  useEffect(() => {
    if (isAbsent) dispatch(getUserLocations());
  }, [dispatch, isAbsent]);
  const choose = (location: BusinessLocation) => {
    setChosen(location.id);
    if (from) dispatch(navigateTo(from, { location: toLocationChoice(location) }, form));
  };
  return (
    <View style={styles.screen}>
      <SaveHeader title={strings.memberRole.selectLocation} />
      <Card>
        <FlatList
          data={locations}
          ItemSeparatorComponent={() => <ListDivider offset={52} />}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <SelectableItem
              accessibilityRole="radio"
              icon={profileImages.location}
              onPress={() => choose(item)}
              selected={item.id === chosen}
              size={ListItem.Size.Medium}
              text={item.name}
            />
          )}
        />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
