import { useCallback, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  fetchMoreTrainers,
  fetchMoreTrainersByLocation,
  getTrainers,
  getTrainersByLocation,
} from '@/feature/people/clients/actions/trainers';
import { PAGE } from '@/feature/people/clients/types/clientList';
import type { Trainer } from '@/feature/people/clients/types/trainers';
import { SaveHeader } from '@/feature/people/memberRole/components/SaveHeader';
import type { TrainerChoice } from '@/feature/people/memberRole/types';
import { Card } from '@/ui/form/Card';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { PagedList } from '@/ui/list/PagedList';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';

const toChoice = (trainer: Trainer): TrainerChoice => ({
  id: trainer.id,
  name: User.userName(trainer),
  profileIconUrl: trainer.profileIconUrl,
});

/** Lets the user pick a trainer of one location, or of the whole business. */
export function ChangeMemberTrainerScreen({ route: { params } }: ScreenProps<'ChangeClientTrainer'>) {
  const { locationId, from, form } = params;
  const dispatch = useDispatch();
  const { data, total, byLocation, isLoading, isAppending } = useAppSelector(({ userTrainers }) => userTrainers);
  const all = total === null ? undefined : data;
  const trainers = locationId ? byLocation[locationId]?.data : all;
  const [chosen, setChosen] = useState(params.trainer?.id);

  const load = useCallback(() => {
    dispatch(locationId ? getTrainersByLocation(locationId) : getTrainers());
  }, [dispatch, locationId]);
  // Reload the trainers each time, because the stored list may be out of date.
  useLayoutEffect(load, [load]);

  const choose = (trainer: TrainerChoice) => {
    setChosen(trainer.id);
    dispatch(from ? navigateTo(from, { trainer }, form) : navigateBack());
  };
  const none = trainers ? (
    <TextNullScreen title={strings.nullScreen.trainerPicker.title} />
  ) : (
    <NullScreen onRetry={load} type={NullScreen.Type.Connection} />
  );
  const loadMore = () => {
    if (locationId) dispatch(fetchMoreTrainersByLocation(locationId));
    else if (!isLoading) dispatch(fetchMoreTrainers());
  };
  return (
    <View style={styles.screen}>
      <SaveHeader title={strings.memberRole.selectTrainer} />
      <Card>
        <PagedList
          contentContainerStyle={styles.list}
          data={(trainers ?? []).map(toChoice)}
          initialNumToRender={PAGE}
          ItemSeparatorComponent={() => <ListDivider offset={68} />}
          keyExtractor={({ id }) => String(id)}
          ListEmptyComponent={isLoading ? null : none}
          loaded={trainers}
          onNextPage={loadMore}
          renderItem={({ item }) => (
            <SelectableItem
              accessibilityRole="radio"
              iconComponent={
                <View style={styles.picture}>
                  <ProfilePicture profileIconUrl={item.profileIconUrl} />
                </View>
              }
              onPress={() => choose(item)}
              selected={item.id === chosen}
              size={ListItem.Size.Medium}
              text={item.name}
            />
          )}
        />
        <ProgressLayoutOverlay refreshing={isLoading && !trainers} refreshingDown={isAppending} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, list: { flexGrow: 1 }, picture: { marginRight: 16 } });
