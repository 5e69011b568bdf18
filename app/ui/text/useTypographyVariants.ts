import { useMulishFont } from '@/common/theme/fonts';
import type { TypographyVariant } from '@/common/theme/typography';

type Variants = { [Name in TypographyVariant]?: Name };

const redesigned: Required<Variants> = {
  h1: 'h1',
  h2: 'h2',
  h3: 'h3',
  h4: 'h4',
  h5: 'h5',
  h6: 'h6',
  p: 'p',
  sp: 'sp',
  cp: 'cp',
  scp: 'scp',
};
const classic: Variants = {};

/**
 * Returns text styles for labels that use them only in the redesigned look. In the classic look it returns none, and the labels
 * keep their own style.
 */
export const useTypographyVariants = () => (useMulishFont() ? redesigned : classic);
