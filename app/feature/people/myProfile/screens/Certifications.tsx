import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { saveCertifications } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { defaultCertificates } from '@/feature/people/myProfile/certificates';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { ScrollView } from '@/ui/screen/ScrollView';

const { certifications: texts } = strings.profile;
const { add, cancelRegular } = strings.navbar;
const isDefault = (text: string) => defaultCertificates.some(({ name }) => name === text);

/** The list of a trainer's certificates. Clients see them on the trainer's profile. */
export const Certifications = () => {
  const dispatch = useDispatch();
  const userId = useAppSelector((state) => User.id(state, true));
  const certificates = useAppSelector((state) => User.profile(state, userId).certificates) ?? [];
  const isIncluded = ({ name }: { name: string }) => certificates.includes(name);
  const selectCertificate = (name: string): void => void dispatch(saveCertifications(userId, name));

  const addCustom = () => {
    const keep = (typed: string) => {
      const name = typed.trim();
      // Call `selectCertificate` only for a new certificate, because it removes a certificate that is already
      // selected.
      if (!isIncluded({ name })) selectCertificate(name);
    };
    alertPrompt.prompt(
      texts.add,
      null,
      [
        { text: cancelRegular, style: 'cancel' },
        { text: add, onPress: keep, disableAble: true },
      ],
      { placeholder: texts.placeholder },
    );
  };

  // Asks first, because a removed custom certificate also disappears from this list.
  const askToRemove = (name: string) => showDeleteAlert(() => selectCertificate(name), undefined, name);

  const drawRow = (name: string, text: string, selected: boolean, press = selectCertificate) => (
    <Fragment key={name}>
      <SelectableItem
        accessibilityRole="checkbox"
        onPress={() => press(name)}
        selected={selected}
        size={ListItem.Size.Settings}
        text={text}
      />
      <ListDivider offset={16} />
    </Fragment>
  );
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: texts.title,
          headerLeft: <BackButton />,
          headerRight: <NavbarItem accessibilityLabel={texts.add} icon={navbarImages.add} onPress={addCustom} />,
        })}
      />
      <ScrollView style={styles.ground}>
        {defaultCertificates.map((item) => drawRow(item.name, item.displayName, isIncluded(item)))}
        {certificates.filter((name) => !isDefault(name)).map((name) => drawRow(name, name, true, askToRemove))}
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  ground: { backgroundColor: colorTable.colors.settingsBackground },
});
