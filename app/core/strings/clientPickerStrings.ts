/**
 * Holds the wording for choosing a client, with separate messages for having none assigned and for
 * a search without matches.
 */
export const clientPickerStrings = {
  header: {
    title: 'Add to...',
  },
  messages: {
    assigned: 'You have no assigned clients',
    matching: 'No matching clients found',
    search: 'Search for a client by name',
  },
  input: {
    placeholder: 'Search by name',
  },
  list: {
    title: 'My Clients',
  },
};
