/**
 * Holds the wording for listing, adding and importing clients. Tables keyed by `Client` and
 * `Member` vary the noun; the keys are capitalized, and a lookup must match that exactly.
 */
export const clientList = {
  addMenu: {
    addNewClient: {
      Client: 'ADD NEW CLIENT',
      Member: 'ADD NEW MEMBER',
    },
    importContact: 'IMPORT CONTACT',
  },
  search: {
    placeholder: 'Search',
  },
  addClient: {
    title: { Client: 'New client', Member: 'New member' },
    firstName: 'First name',
    lastName: 'Last name',
    email: 'Email',
    phone: 'Phone',
    clientType: 'Type',
    invalidEmail: "This email address isn't complete.",
  },
  contacts: { title: 'Contacts', search: 'Search for a name, email or phone' },
};
