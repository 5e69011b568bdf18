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
};
