/**
 * Gathers the login images; the bundler needs each `require` path as a literal.
 */
export const loginImages = {
  logo: require('@/assets/made/login/logo.png'),
  user: require('@/assets/made/login/user.png'),
  business: require('@/assets/made/login/business.png'),
  password: require('@/assets/made/login/password.png'),
};
