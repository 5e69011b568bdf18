import { Image, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { submenuClose } from '@/feature/schedule/addMenu/actions';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import type { MenuPageProps } from '@/feature/schedule/addMenu/types';
import { selectLocationAction } from '@/feature/schedule/classes/actions';
import { connectedLocations } from '@/feature/schedule/classes/selectors';
import type { ConnectedLocation } from '@/feature/schedule/classes/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { FlatList } from '@/ui/screen/FlatList';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Lets the member choose the club for the booking. */
export const LocationPicker = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const pick = (location: ConnectedLocation) => {
    dispatch(selectLocationAction(location));
    dispatch(submenuClose());
  };
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      <AnimatedLabel style={styles.title}>{strings.addMenu.location}</AnimatedLabel>
      <FlatList
        data={useAppSelector(connectedLocations)}
        keyExtractor={({ externalApplicationID }) => externalApplicationID}
        renderItem={({ item }) => (
          <Touchable onPress={() => pick(item)} style={styles.row} testID={getTestID('button', item.locationName)}>
            <Image source={addMenuImages.location} style={styles.icon} />
            <AnimatedLabel numberOfLines={2} style={styles.name}>
              {item.locationName}
            </AnimatedLabel>
            {item.isFavorite && <Image source={addMenuImages.heart} style={styles.heart} />}
          </Touchable>
        )}
      />
    </SubMenuAnimatedContainer>
  );
};

const { red3, white } = colorTable.colors;

const styles = StyleSheet.create({
  title: { paddingVertical: 12, paddingHorizontal: 16, color: white, fontSize: 24, fontWeight: '600' },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 64, paddingHorizontal: 16 },
  icon: { width: 28, height: 28, tintColor: white },
  name: { flex: 1, marginHorizontal: 16, color: white, fontSize: 18 },
  heart: { width: 20, height: 20, tintColor: red3 },
});
