export const supportPaths = {
  addSupportTicket: 'sys/addSupportTicket',
  getModulesHealth: 'sys/getModulesHealth',
} as const;
