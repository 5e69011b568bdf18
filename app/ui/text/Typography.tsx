import AnimatedLabel, { type LabelProps } from '@/ui/text/AnimatedLabel';

/* The label in each text style. */

export const H1 = (props: LabelProps) => <AnimatedLabel {...props} variant="h1" />;
export const H2 = (props: LabelProps) => <AnimatedLabel {...props} variant="h2" />;
export const H3 = (props: LabelProps) => <AnimatedLabel {...props} variant="h3" />;
export const H4 = (props: LabelProps) => <AnimatedLabel {...props} variant="h4" />;
export const H5 = (props: LabelProps) => <AnimatedLabel {...props} variant="h5" />;
export const H6 = (props: LabelProps) => <AnimatedLabel {...props} variant="h6" />;
export const P = (props: LabelProps) => <AnimatedLabel {...props} variant="p" />;
export const Sp = (props: LabelProps) => <AnimatedLabel {...props} variant="sp" />;
export const Cp = (props: LabelProps) => <AnimatedLabel {...props} variant="cp" />;
export const Scp = (props: LabelProps) => <AnimatedLabel {...props} variant="scp" />;
