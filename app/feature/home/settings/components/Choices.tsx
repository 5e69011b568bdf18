import { Fragment } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { SettingsTitle } from '@/feature/home/settings/components/SettingsTitle';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListDividerReimagine } from '@/ui/list/reimagine/ListDividerReimagine';
import { SelectableItem } from '@/ui/list/selectable/SelectableItem';
import { XolSelectableItem } from '@/ui/list/selectable/XolSelectableItem';

type Choice = { name: string; isChosen: boolean; onPress: () => void; icon?: ImageSourcePropType };

/** `isMultiple` is true if the user can select several choices. */
type Props = { title?: string; choices: Choice[]; isMultiple?: boolean };

/** The list of a setting's values. The selected ones have a check mark. */
export const Choices = ({ title, choices, isMultiple = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const Divider = allowTotalRedesign ? ListDividerReimagine : ListDivider;
  return (
    <View accessibilityRole={isMultiple ? undefined : 'radiogroup'} aria-label={title}>
      <SettingsTitle title={title} />
      {choices.map(({ name, isChosen, onPress, icon }, index) => {
        const row = { text: name, selected: isChosen, onPress, size: ListItem.Size.Settings };
        return (
          <Fragment key={name}>
            {index > 0 && <Divider />}
            {allowTotalRedesign ? (
              <XolSelectableItem
                {...row}
                accessibilityRole={isMultiple ? 'checkbox' : 'radio'}
                icon={icon}
                iconStyle={styles.icon}
              />
            ) : (
              <SelectableItem
                {...row}
                icon={icon && <Image source={icon} style={[styles.icon, styles.beforeName]} />}
                singleSelect={!isMultiple}
              />
            )}
          </Fragment>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  icon: { width: 32, height: 32, borderRadius: 4 },
  beforeName: { marginRight: 12 },
});
