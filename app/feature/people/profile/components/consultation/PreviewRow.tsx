import type { ComponentProps } from 'react';
import { InfoContent } from '@/ui/form/InfoContent';
import { InfoRow } from '@/ui/form/InfoRow';
import { InfoTitle } from '@/ui/form/InfoTitle';
import { InfoWrap } from '@/ui/form/InfoWrap';

type Look = ComponentProps<typeof InfoContent>['type'];
type Value = string | number;

type Props = {
  title?: string;
  secondTitle?: string;
  item?: Value;
  secondItem?: Value;
  onPress?: () => void;
  secondOnPress?: () => void;
  type?: Look;
  secondType?: Look;
  /** True if the user can press the values. */
  editable?: boolean;
  /** Formats the first value. `null` shows the value unchanged. */
  formatText?: ((item: Value) => string) | null;
};

/** A value with a caption, or two values side by side. */
export const PreviewRow = ({
  title,
  secondTitle = '',
  item,
  secondItem = '',
  onPress,
  secondOnPress,
  type = InfoContent.Type.Enable,
  secondType = InfoContent.Type.Enable,
  editable = false,
  formatText = String,
}: Props) => (
  <InfoWrap>
    <InfoRow>
      <InfoTitle>{title}</InfoTitle>
      {secondTitle !== '' && <InfoTitle>{secondTitle}</InfoTitle>}
    </InfoRow>
    <InfoRow>
      <InfoContent editable={editable} onPress={onPress} type={type}>
        {item !== undefined && formatText ? formatText(item) : item}
      </InfoContent>
      {secondItem !== '' && (
        <InfoContent editable={editable} onPress={secondOnPress} type={secondType}>
          {secondItem}
        </InfoContent>
      )}
    </InfoRow>
  </InfoWrap>
);
