import { StyleSheet } from 'react-native';
import { appendPhoneExtension } from '@/common/profile/phone';
import { colorTable } from '@/common/theme/colorTable';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { Touchable } from '@/ui/buttons/Touchable';
import { InfoContent } from '@/ui/form/InfoContent';
import { InfoRow } from '@/ui/form/InfoRow';
import { InfoTitle } from '@/ui/form/InfoTitle';
import { InfoWrap } from '@/ui/form/InfoWrap';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { title?: string; phone?: string; extension?: string; isCallable?: boolean };

/** A phone number. A press calls it. */
export const PreviewPhoneRow = ({ title, phone = '', extension, isCallable = true }: Props) => {
  const canCall = isCallable && phone !== '';
  return (
    <Touchable
      accessibilityLabel={[title, phone].filter(Boolean).join(', ')}
      disabled={!canCall}
      onPress={() => externalLinks.makePhoneCall(appendPhoneExtension(phone, extension))}
    >
      <InfoWrap>
        <InfoRow>
          <InfoTitle>{title}</InfoTitle>
        </InfoRow>
        <InfoRow>
          <InfoContent type={phone ? InfoContent.Type.HyperLink : InfoContent.Type.Disable}>
            {phone || '–'}
            {!!extension && <AnimatedLabel style={styles.extension}>{` Ext: ${extension}`}</AnimatedLabel>}
          </InfoContent>
        </InfoRow>
      </InfoWrap>
    </Touchable>
  );
};

const styles = StyleSheet.create({ extension: { color: colorTable.colors.grayAluminium } });
