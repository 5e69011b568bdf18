import { memo } from 'react';
import { useAppSelector } from '@/core/store/select';
import type { HomeSection } from '@/feature/home/clientHome/types';

const always = () => true;

/** Memoized, because the home screen renders again with each page of accomplishments. */
const Section = memo(({ Component, isShown = always }: HomeSection) =>
  useAppSelector(isShown) ? <Component /> : null,
);

/** Renders the sections that the business and the user have, one below the other. */
export const HomeSections = ({ sections }: { sections: readonly HomeSection[] }) =>
  sections.map((section) => <Section key={section.name} {...section} />);
