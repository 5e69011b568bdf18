import type { ComponentProps } from 'react';
import { ListSection } from '@/ui/list/ListSection';

/** The heading of a section in the client's summary. */
export const SectionTitle = ({ title, action }: Pick<ComponentProps<typeof ListSection>, 'title' | 'action'>) => (
  <ListSection action={action} size={ListSection.Size.Dynamic} title={title} topSeparator={false} />
);
