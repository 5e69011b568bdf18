import type { SelectedClient } from '@/feature/community/messenger/types';

/** A placeholder in a message to several clients. Each client sees their own first name instead. */
export const FIRST_NAME = '[First name]';

/**
 * Replaces the placeholder with the first names of these clients. If several clients read the message together, it contains all
 * their names.
 */
export const withFirstNames = (text: string, clients: readonly SelectedClient[]) => {
  const names = clients.map(({ firstName = '' }) => firstName).filter(Boolean);
  const last = names.pop() ?? '';
  return text.replaceAll(FIRST_NAME, () => (names.length ? `${names.join(', ')} & ${last}` : last));
};
