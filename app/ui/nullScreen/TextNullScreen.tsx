import type { NullScreenTexts } from '@/core/strings/nullScreen';
import { strings } from '@/core/strings/strings';
import { InfoBlock, type InfoBlockProps } from '@/ui/nullScreen/InfoBlock';
import { TextNullScreenTypes } from '@/ui/nullScreen/types';

type Props = Pick<InfoBlockProps, 'title' | 'text' | 'textStyles'> & {
  type?: TextNullScreenTypes;
  size?: 'large' | 'medium';
};

/** An empty state without an image. `title` and `text` replace the texts of the type. */
export const TextNullScreen = ({ type, title, text, ...rest }: Props) => {
  const texts: NullScreenTexts = type ? strings.nullScreen[type] : {};
  return <InfoBlock {...rest} text={text || texts.description} title={title || texts.title} />;
};
TextNullScreen.Type = TextNullScreenTypes;
TextNullScreen.Size = { Large: InfoBlock.Size.Large, Medium: InfoBlock.Size.Medium } as const;
