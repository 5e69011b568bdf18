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

/** The variants for labels that take one in the redesigned look only and keep their own style in the classic one. */
export const useTypographyVariants = () => (useMulishFont() ? redesigned : classic);
