import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { appointmentImages } from '@/feature/schedule/appointments/images';
import { ClientTile } from '@/feature/schedule/appointments/screens/tiles/ClientTile';
import { ADD_TILE, type Tile } from '@/feature/schedule/appointments/screens/tiles/pages';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';

const texts = strings.appointmentStrings.clientTile;

const AddTile = ({ onPress }: { onPress: () => void }) => (
  <Touchable accessibilityLabel={texts.add} onPress={onPress} style={styles.add}>
    <Image source={appointmentImages.addClient} style={styles.icon} />
  </Touchable>
);

type Props = { appointment: Appointment; tiles: Tile[]; addClients: () => void };

/** One page of client tiles. */
export const ClientsTileView = ({ appointment, tiles, addClients }: Props) => (
  <View style={styles.page}>
    <Header headerLeft={<CloseButton />} headerTitle={appointment.appointmentType?.name} />
    <View style={styles.grid}>
      {tiles.map((tile) => (
        <View key={tile} style={styles.place}>
          {tile === ADD_TILE ? (
            <AddTile onPress={addClients} />
          ) : (
            <ClientTile appointment={appointment} userID={tile} />
          )}
        </View>
      ))}
    </View>
  </View>
);

const { lightGray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: lightGray3 },
  grid: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', padding: 10 },
  place: { width: '50%', height: '50%', padding: 3 },
  add: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: white },
  icon: { width: 95, height: 95 },
});
