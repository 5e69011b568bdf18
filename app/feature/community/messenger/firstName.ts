import type { SelectedClient } from '@/feature/community/messenger/types';

/** Stands in a message to several clients where each will read their own name. */
export const FIRST_NAME = '[First name]';

/** The text as these clients get it. Who reads it together is named together. */
export const withFirstNames = (text: string, clients: readonly SelectedClient[]) => {
  const names = clients.map(({ firstName = '' }) => firstName).filter(Boolean);
  const last = names.pop() ?? '';
  return text.replaceAll(FIRST_NAME, () => (names.length ? `${names.join(', ')} & ${last}` : last));
};
