import { memo } from 'react';
import { useAppSelector } from '@/core/store/select';
import type { HomeSection } from '@/feature/home/clientHome/types';

const always = () => true;

/** The home is drawn again with each page of its feed, and they aren't. */
const Section = memo(({ Component, isShown = always }: HomeSection) =>
  useAppSelector(isShown) ? <Component /> : null,
);

/** Each section that the business and the user have, one below the other. */
export const HomeSections = ({ sections }: { sections: readonly HomeSection[] }) =>
  sections.map((section) => <Section key={section.name} {...section} />);
