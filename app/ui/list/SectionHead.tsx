import type { ComponentType } from 'react';
import {
  type GestureResponderEvent,
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListSize, sectionHeights } from '@/ui/list/ListSize';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import type { LabelProps } from '@/ui/text/AnimatedLabel';
import { sectionHeading } from '@/ui/text/sectionHeading';

type Action = {
  text?: string;
  onPress?: (event: GestureResponderEvent) => void;
  icon?: ImageSourcePropType;
  testID?: string;
};

export type SectionHeadProps = {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  icon?: ImageSourcePropType;
  /** Shown below the title. */
  text?: string;
  /** Shown above the title. */
  subtext?: string;
  footer?: string;
  /** A link at the right of the title. */
  action?: Action;
  actionButtonStyle?: StyleProp<ViewStyle>;
  size?: ListSize;
  topSeparator?: boolean;
  bottomSeparator?: boolean;
};

type Props = SectionHeadProps & {
  blockStyle?: StyleProp<ViewStyle>;
  Divider: ComponentType;
  Title: ComponentType<LabelProps>;
  Note: ComponentType<LabelProps>;
};

/** The base of the section headings in both looks. */
export const SectionHead = ({
  title,
  titleStyle,
  icon,
  text,
  subtext,
  footer,
  action,
  actionButtonStyle,
  size = ListSize.Dynamic,
  topSeparator,
  bottomSeparator,
  blockStyle,
  Divider,
  Title,
  Note,
}: Props) => {
  const linkColors = { textColor: getButtonLinkTextColor(useTheme(), colorTable.colors.red1) };
  const link = (action?.text || action?.icon) && (
    <View style={actionButtonStyle}>
      <LinkButton {...action} iconStyle={styles.linkIcon} linkColors={linkColors} textStyle={styles.link} />
    </View>
  );
  return (
    <View>
      {topSeparator && <Divider />}
      <View style={[styles.block, sectionHeights[size], blockStyle]}>
        {!!subtext && <Note style={[styles.note, styles.subtext]}>{subtext}</Note>}
        {(title || icon || text || link) && (
          <View style={styles.row}>
            <View style={styles.titles}>
              <View style={styles.line}>
                {icon && <Image resizeMode="contain" source={icon} style={styles.icon} />}
                {!!title && (
                  <Title {...sectionHeading} style={[styles.title, titleStyle]}>
                    {title}
                  </Title>
                )}
              </View>
              {!!text && <Note style={styles.text}>{text}</Note>}
            </View>
            {link}
          </View>
        )}
        {!!footer && <Note style={[styles.note, styles.text, styles.footer]}>{footer}</Note>}
      </View>
      {bottomSeparator && <Divider />}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { width: '100%', justifyContent: 'space-around', paddingHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: 8 },
  titles: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 16, height: 16, marginRight: 8 },
  title: { width: '90%', textAlignVertical: 'center', color: colorTable.colors.dark },
  text: { color: colorTable.colors.gray3 },
  note: { marginVertical: 5 },
  subtext: { color: colorTable.colors.gray },
  footer: { textAlign: 'center' },
  link: { fontSize: 15, fontWeight: '400', lineHeight: 18 },
  linkIcon: { width: 12, height: 12, marginRight: 6 },
});
