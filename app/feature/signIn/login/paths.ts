export const oAuth2Paths = {
  token: '/oAuth2/token',
  getConnectionToken: '/oAuth2/getConnectionToken',
  expireAccessToken: '/oAuth2/expireAccessToken',
  migrateToken: 'oAuth2/migrateToken',
} as const;

export const loginPaths = {
  authorize: 'login/authorize',
  getTos: 'login/getTos',
  acceptTos: 'login/acceptTos',
} as const;
